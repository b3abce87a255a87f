export { SignInScreen as default } from '@/features/onboarding/signIn/signInScreen';
