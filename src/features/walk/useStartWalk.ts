import type { ActivityMode } from '@/domain/walks/activityModes';
import { withForegroundDeadline } from '@/domain/walks/foregroundDeadline';
import {
  clearActivityRoute,
  prepareActivityRouteAccess,
  startActivityRoute,
} from '@/domain/walks/routeTracker';
import { getWalkFlow, startWalk } from '@/domain/walks/walkFlow';
import { isWatchWalking } from '@/domain/watch/liveWalk';
import { useWhenIdle } from '@/platform/useWhenIdle';
import { t } from '@/session/i18n/t';
import { tellByDialog } from '@/session/shell/tellByDialog';
import { useSession } from '@/session/useSession';

/** Who has heard the word is on the way: a question that nobody answers keeps them no longer. */
const PATIENCE_MS = 4000;

const told = (what: string) => (error: unknown) => console.error(what, error);

/** Answers whether it was done in time. */
const inTime = (work: Promise<unknown>): Promise<boolean> =>
  withForegroundDeadline(work, PATIENCE_MS, () => new Error('No answer')).then(
    () => true,
    () => false,
  );

const isUnderWay = (activityId: string): boolean => {
  const flow = getWalkFlow();
  return flow.phase === 'walking' && flow.startedAt === activityId;
};

/** Begins an activity, with its way where the phone may be followed. `askForHealth` settles once that is answered. */
export function useStartWalk(askForHealth: () => Promise<unknown>) {
  const { sessionId, sessionGeneration, isSessionCurrent } = useSession();

  async function begin(mode: ActivityMode, startedAt?: Date): Promise<void> {
    const isCurrent = () => isSessionCurrent(sessionGeneration);
    if (isWatchWalking()) return;
    await inTime(askForHealth());
    if (!isCurrent()) return;
    const located = prepareActivityRouteAccess().catch(told('[activity] could not prepare route access'));
    const isLocated = await inTime(located);
    // The trainee may have set out with the watch meanwhile.
    if (!isCurrent() || isWatchWalking()) return;
    const activityId = startWalk(sessionId, startedAt, mode);
    if (!activityId) return;

    const follow = () =>
      startActivityRoute(activityId, sessionId).catch(told('[activity] could not start route tracking'));
    await follow();
    // Whoever signed out meanwhile leaves nothing that goes on.
    if (!isCurrent()) return clearActivityRoute(sessionId);
    if (!isLocated) located.then(() => (isUnderWay(activityId) ? follow() : undefined));
  }

  return useWhenIdle(async (mode: ActivityMode, startedAt?: Date) => {
    try {
      await begin(mode, startedAt);
    } catch (error) {
      told('[walk] could not safely start the walk')(error);
      tellByDialog({ title: t('app:walk.startFailedTitle'), body: t('app:walk.startFailedBody') });
    }
  });
}
