import { useWatchLinks } from '@/domain/watch/useWatchLinks';
import { useWatchLiveWalk } from '@/domain/watch/useWatchLiveWalk';
import { useWalkCard } from '@/domain/widgets/useWalkCard';
import { useWidgetSync } from '@/domain/widgets/useWidgetSync';
import { useWorkoutCard } from '@/domain/widgets/useWorkoutCard';
import { setClock } from '@/domain/workout/timed/setClock';

/** What the trainee's watch, the widgets and the locked screen know of the app. */
export function LinkedDevices(): null {
  useWidgetSync();
  useWatchLinks(setClock);
  useWatchLiveWalk();
  useWorkoutCard();
  useWalkCard();
  return null;
}
