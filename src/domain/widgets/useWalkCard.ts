import { useEffect } from 'react';
import { walkOnTheWay } from '@/domain/walks/walkOnTheWay';
import { useSessionObject } from '@/session/sessionObject';
import { reviveWalkSession } from './reviveWalkSession';
import { armWalkLiveActivity } from './walkCard';

/** Keeps a walk on the locked screen, and its figures going, also after the app was closed. */
export function useWalkCard(): void {
  const { restored } = useSessionObject(walkOnTheWay);
  useEffect(() => {
    restored.then((startedAt) => (startedAt ? reviveWalkSession(startedAt) : false));
  }, [restored]);
  useEffect(armWalkLiveActivity, []);
}
