/*
 * Joins three parts that don't import each other here: the camera screen is given a function that
 * renders the reading surface, which in turn is given one that renders the logged meal. onNewPhoto
 * and onBack travel inward through these functions.
 */
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { LoggedMealScreen } from '@/features/loggedMeal/loggedMealScreen';
import { MealCameraScreen } from '@/features/mealPhoto/camera/mealCameraScreen';
import { MealReadingSurface } from '@/features/mealPhoto/read/mealReadingSurface';
import { useBootstrap } from '@/session/query/useBootstrap';
import { TabInstead } from '@/ui/chrome/tabInstead';

export default function MealCamera() {
  // Returning here keeps the camera from being mounted at all while safetyHeld is set.
  if (useBootstrap().data?.safetyHeld) return <TabInstead href="/nutrition" />;
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <MealCameraScreen
        reading={(onNewPhoto) => (
          <MealReadingSurface
            onNewPhoto={onNewPhoto}
            meal={({ mealId, plates, onBack }) => (
              <LoggedMealScreen arrive mealId={mealId} arrivalPlates={plates} onBack={onBack} />
            )}
          />
        )}
      />
    </SafeAreaProvider>
  );
}
