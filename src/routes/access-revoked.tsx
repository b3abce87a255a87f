export { AccessRevoked as default } from '@/features/onboarding/accessRevoked';
