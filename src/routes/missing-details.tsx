import { useLocalSearchParams } from 'expo-router';
import { MissingDetails } from '@/features/onboarding/missingDetails/missingDetailsScreen';

export default function MissingDetailsRoute() {
  const { step } = useLocalSearchParams<{ step?: string }>();
  return <MissingDetails onlyStep={step === '08' ? step : undefined} />;
}
