/*
 * Opens the missing-details questions, narrowed to the safety step when the address names it; any
 * other step is dropped.
 */
import { useLocalSearchParams } from 'expo-router';
import { STEP } from '@/domain/intake/steps';
import { MissingDetails } from '@/features/onboarding/missingDetails/missingDetailsScreen';

export default function MissingDetailsRoute() {
  const { step } = useLocalSearchParams<{ step?: string }>();
  return <MissingDetails onlyStep={step === STEP.safety ? step : undefined} />;
}
