import { useMutation, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { t } from '@/session/i18n/t';
import { happened } from '@/session/query/events';
import { tellFailure } from '@/session/sending/tellFailure';
import { useSessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';
import type { SessionRef } from '../week/weekDays';
import { prepareShortSession } from './prepareSession';
import { weekChanges } from './weekChanges';

export type Startable = Pick<SessionRef, 'index' | 'title'>;

export interface MissedActions {
  /** Skips a session this week; the trainee can take it back for a while. */
  onMoveOn: (index: number) => void;
  /** Starts a short version. */
  onShort: (session: Startable) => void;
  /** Whether a session turned out to have no short version. */
  shortHidden: (index: number) => boolean;
  /** The session whose short version is on its way. */
  shortening: number | null;
}

export function useMissedActions(startNow: (session: Startable) => void): MissedActions {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const change = useSessionObject(weekChanges);
  const [withoutShort, setWithoutShort] = useState<readonly number[]>([]);
  const { mutate, isPending, variables } = useMutation({
    mutationFn: ({ index }: Startable) => prepareShortSession(api, index),
    // Whether or not it starts at once: pages tell of the session as it would start now.
    onSettled: () => void happened(queryClient, 'week'),
  });
  return {
    onMoveOn(sessionIndex) {
      change({ kind: 'skip', sessionIndex });
      showToast(t('pages:workouts.scene.skippedToast'), {
        action: { label: t('common:actions.cancel'), run: () => change({ kind: 'unskip', sessionIndex }) },
      });
    },
    onShort(session) {
      if (isPending) return;
      mutate(session, {
        onSuccess({ status }) {
          if (status === 'armed') return startNow(session);
          setWithoutShort((hidden) => [...hidden, session.index]);
          showToast(t('pages:workouts.lobby.shortNone'), { tone: 'notice' });
        },
        onError: (error) =>
          tellFailure('training', 'prepareShortSession', error, t('pages:workouts.lobby.shortFailed')),
      });
    },
    shortHidden: (index) => withoutShort.includes(index),
    shortening: isPending ? variables.index : null,
  };
}
