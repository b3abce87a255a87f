import { useLocalSearchParams, useNavigation } from 'expo-router';
import { ProgressScreen } from '@/features/progress/progressScreen';

export default function Progress() {
  // Not the router's: that one sets nothing while the app starts on this page.
  const navigation = useNavigation<{ setParams: (params: { open?: string }) => void }>();
  const { open } = useLocalSearchParams<{ open?: string }>();
  return (
    <ProgressScreen
      asked={open === 'weight' || open === 'measurements' ? open : undefined}
      onAskedTaken={() => navigation.setParams({ open: undefined })}
    />
  );
}
