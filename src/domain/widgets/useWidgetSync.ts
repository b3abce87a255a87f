import { useEffect, useRef } from 'react';
import { useNutritionDay } from '@/domain/meals/useNutritionDay';
import { useTraining } from '@/domain/program/useTraining';
import { useTrainingNow } from '@/domain/today/trainingNow';
import { widgetBridge } from '@/platform/widgetBridge';
import { type Session, useSession } from '@/session/useSession';
import { ensureWatchCredentials, ensureWidgetCredentials } from './deviceTokens';
import { buildWidgetSnapshot, widgetSnapshotKey } from './widgetSnapshot';

const failed = (what: string) => (error: unknown) => console.warn(`${what} token`, error);

/** Hands the tokens of this session over; answers the function that calls that off. */
function handTokensOver({ api, sessionId, sessionGeneration, isSessionCurrent }: Session): () => void {
  let isWanted = true;
  if (sessionId) {
    const current = () => isWanted && isSessionCurrent(sessionGeneration);
    const widgets = { sessionId, current, issue: () => api.widgets.issueToken({}) };
    const watch = { sessionId, current, issue: () => api.watch.issueToken({}) };
    ensureWidgetCredentials(widgets).catch(failed('[widgets] could not issue the widget'));
    ensureWatchCredentials(watch).catch(failed('[watch] could not issue the watch'));
  }
  return () => {
    isWanted = false;
  };
}

/** Lets the widgets and the watch ask the service, and shows the widgets the day as the app knows it. */
export function useWidgetSync(): void {
  const session = useSession();
  const { sessionId } = session;
  const signedIn = session.state.status === 'authenticated';
  useEffect(() => (signedIn ? handTokensOver(session) : undefined), [signedIn, session]);

  // They take what is known, and ask for nothing by themselves.
  const ledger = useNutritionDay(undefined, false).data;
  const training = useTrainingNow(useTraining(undefined, false).data);
  const written = useRef<string | null>(null);
  useEffect(() => {
    const snapshot = signedIn ? buildWidgetSnapshot({ ledger, training, now: new Date() }) : null;
    // The widgets were emptied with the last session.
    const key = snapshot && `${sessionId} ${widgetSnapshotKey(snapshot)}`;
    if (!key || key === written.current) return;
    written.current = key;
    widgetBridge.write(JSON.stringify(snapshot));
  }, [signedIn, sessionId, ledger, training]);
}
