import { useEffect, useEffectEvent, useRef } from 'react';
import type { ActivityMode } from '@/domain/walks/activityModes';
import {
  type AlreadyMoving,
  alreadyMoving,
  answerAlreadyMoving,
  isAlreadyMovingOpen,
  isWithinBackdateLimit,
  LOOK_BACK_MS,
} from '@/domain/walks/alreadyMoving';
import { getWalkFlow } from '@/domain/walks/walkFlow';
import { showDialog } from '@/platform/dialogs';
import { canStartWalkInPast, readRecentMotion } from '@/platform/walkSession';
import { t } from '@/session/i18n/t';
import type { TextKey } from '@/texts/texts';

const TITLES: Record<ActivityMode, TextKey> = {
  walk: 'app:activity.alreadyMoving.title.walk',
  run: 'app:activity.alreadyMoving.title.run',
  cycle: 'app:activity.alreadyMoving.title.cycle',
};

async function wants({ since, mode }: AlreadyMoving): Promise<boolean> {
  const minutes = Math.round((Date.now() - since.getTime()) / 60_000);
  const chosen = await showDialog({
    title: t(TITLES[mode]),
    body: t('app:activity.alreadyMoving.body', { minutes }),
    buttons: [
      { id: 'no', label: t('common:actions.notNow'), kind: 'cancel' },
      { id: 'yes', label: t('app:activity.alreadyMoving.continue') },
    ],
  });
  return chosen === 'yes';
}

/** Where the phone remembers how it was moved: offers, once a visit, to count what was gone before the app was opened. */
export function useAlreadyMovingOffer(
  isReady: boolean,
  begin: (mode: ActivityMode, startedAt: Date) => void,
): void {
  const hasLooked = useRef(false);
  const accept = useEffectEvent(({ mode, since }: AlreadyMoving) => {
    if (!isReady || getWalkFlow().phase !== 'idle') return;
    begin(mode, isWithinBackdateLimit(since, Date.now()) ? since : new Date());
  });
  useEffect(() => {
    if (!isReady || hasLooked.current || !canStartWalkInPast()) return;
    hasLooked.current = true;
    let isWanted = true;
    async function look() {
      const motion = await readRecentMotion(new Date(Date.now() - LOOK_BACK_MS));
      const found = motion && alreadyMoving(motion, Date.now());
      if (!found || !isWanted || !isAlreadyMovingOpen(found)) return;
      const isAccepted = await wants(found);
      answerAlreadyMoving(found);
      if (isAccepted) accept(found);
    }
    look().catch((error: unknown) => console.error('[activity] could not read recent motion', error));
    return () => {
      isWanted = false;
    };
  }, [isReady]);
}
