import { useLocalSearchParams, useNavigation } from 'expo-router';
import { TodayScreen } from '@/features/today/todayScreen';

export default function Today() {
  // Not the router's: that one sets nothing while the app starts on this page.
  const navigation = useNavigation<{ setParams: (params: { open?: string }) => void }>();
  const { open } = useLocalSearchParams<{ open?: string }>();
  return (
    <TodayScreen
      asksWater={open === 'water'}
      onWaterAsked={() => navigation.setParams({ open: undefined })}
    />
  );
}
