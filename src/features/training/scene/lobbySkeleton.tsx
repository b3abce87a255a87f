import { View } from 'react-native';
import { Skeleton } from '@/ui/kit/skeleton';
import { scenePainting } from './sceneArt';
import { WorkoutScene } from './workoutScene';

/** The tab before anything is known: the picture stands already. */
export const LobbySkeleton = () => (
  <WorkoutScene
    painting={scenePainting('workout', null, null)}
    label=""
    day={
      <View className="gap-2">
        <Skeleton className="h-4 w-28" />
        <Skeleton className="h-6 w-44" />
      </View>
    }
    ways={<Skeleton className="h-18 w-full rounded-3xl" glint />}
  >
    <View testID="week-cards-skeleton" className="gap-3">
      <Skeleton className="h-6 w-1/2" />
      <Skeleton className="h-16 w-full rounded-card" />
    </View>
  </WorkoutScene>
);
