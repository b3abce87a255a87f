/*
 * Runs the onboarding flow, handing it the step from the address as it came and
 * holdOnboardingExit.
 */
import { useLocalSearchParams } from 'expo-router';
import { holdOnboardingExit } from '@/app/launch/onboardingHold';
import { OnboardingFlow } from '@/features/onboarding/flow/onboardingFlow';

export default function Onboarding() {
  const { step } = useLocalSearchParams<{ step?: string }>();
  return <OnboardingFlow step={step} holdExit={holdOnboardingExit} />;
}
