export { PrefaceScreen as default } from '@/features/onboarding/preface/entry';
