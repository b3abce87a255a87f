/*
 * Shows the review of a meal photo for the draft named in the address. While the bootstrap data
 * says safetyHeld, TabInstead for /nutrition is rendered in its place.
 */
import { useLocalSearchParams } from 'expo-router';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { MealReviewScreen } from '@/features/mealPhoto/pending/mealReviewScreen';
import { MealReadingSurface } from '@/features/mealPhoto/read/mealReadingSurface';
import { useBootstrap } from '@/session/query/useBootstrap';
import { TabInstead } from '@/ui/chrome/tabInstead';

export default function MealReview() {
  const { draftId } = useLocalSearchParams<{ draftId?: string | string[] }>();
  // A repeated parameter arrives as an array and counts as no draft. The same value is the key, so
  // another draft mounts the screen anew.
  const only = typeof draftId === 'string' ? draftId : undefined;
  if (useBootstrap().data?.safetyHeld) return <TabInstead href="/nutrition" />;
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <MealReviewScreen
        key={only}
        draftId={only}
        reading={(onNewPhoto) => <MealReadingSurface onNewPhoto={onNewPhoto} meal={() => null} />}
      />
    </SafeAreaProvider>
  );
}
