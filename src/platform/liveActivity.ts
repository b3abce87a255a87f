import { nativeModule } from './nativeModule';

/** The card that stands on the locked screen while a workout or a walk runs. */
interface LiveActivityModule {
  isSupported: () => boolean;
  start: (payload: object) => Promise<unknown>;
  /** Answers false when there is no such card any more. */
  update: (payload: object) => Promise<boolean>;
  end: () => Promise<unknown>;
  /** Ends every card of an earlier run of the app. */
  endOrphans: () => Promise<unknown>;
  // Not every build has these.
  /** Ends every card but the one named. */
  reconcile?: (activityId: string | null) => Promise<unknown>;
  startWalk?: (payload: object) => Promise<unknown>;
  updateWalk?: (payload: object) => Promise<unknown>;
  endWalk?: () => Promise<unknown>;
}

/** Null in a build without it. Its calls must not overlap: `domain/widgets/liveActivity` sees to that. */
export const liveActivityModule = nativeModule<LiveActivityModule>('LiveActivity');
