export { OnboardingEntry as default } from '@/features/onboarding/preface/entry';
