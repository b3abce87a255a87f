import { useRef } from 'react';
import type { ActivityMode } from '@/domain/walks/activityModes';
import {
  clearActivityRoute,
  prepareActivityRouteAccess,
  startActivityRoute,
} from '@/domain/walks/routeTracker';
import { startWalk } from '@/domain/walks/walkFlow';
import { showDialog } from '@/platform/dialogs';
import { t } from '@/session/i18n/t';
import { useSession } from '@/session/useSession';

const told = (what: string) => (error: unknown) => console.error(what, error);

/** Begins an activity, with its way where the phone may be followed. `askForHealth` settles once that is answered. */
export function useStartWalk(askForHealth: () => Promise<unknown>) {
  const { sessionId, sessionGeneration, isSessionCurrent } = useSession();
  const isStarting = useRef(false);

  async function begin(mode: ActivityMode, startedAt?: Date): Promise<void> {
    const isCurrent = () => isSessionCurrent(sessionGeneration);
    await askForHealth();
    if (!isCurrent()) return;
    await prepareActivityRouteAccess().catch(told('[activity] could not prepare route access'));
    if (!isCurrent()) return;
    const activityId = startWalk(sessionId, startedAt, mode);
    if (!activityId) return;
    await startActivityRoute(activityId, sessionId).catch(told('[activity] could not start route tracking'));
    // Whoever signed out meanwhile leaves nothing that goes on.
    if (!isCurrent()) await clearActivityRoute(sessionId);
  }

  return async (mode: ActivityMode, startedAt?: Date): Promise<void> => {
    if (isStarting.current) return;
    isStarting.current = true;
    try {
      await begin(mode, startedAt);
    } catch (error) {
      told('[walk] could not safely start the walk')(error);
      void showDialog({
        title: t('app:walk.startFailedTitle'),
        body: t('app:walk.startFailedBody'),
        buttons: [{ id: 'ok', label: t('common:actions.gotIt') }],
      });
    } finally {
      isStarting.current = false;
    }
  };
}
