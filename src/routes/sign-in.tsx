export { SignInScreen as default } from '@/features/signIn/signInScreen';
