export { OnboardingEntry as default } from '@/features/welcome/entry';
