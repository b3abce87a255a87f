import { useLocalSearchParams, useRouter } from 'expo-router';
import { ProgressScreen } from '@/features/progress/progressScreen';

export default function Progress() {
  const router = useRouter();
  const { open } = useLocalSearchParams<{ open?: string }>();
  return (
    <ProgressScreen
      asked={open === 'weight' || open === 'measurements' ? open : undefined}
      onAskedTaken={() => router.setParams({ open: undefined })}
    />
  );
}
