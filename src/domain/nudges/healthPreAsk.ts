import { useEffect } from 'react';
import { createSharedState, useSharedState } from '@/platform/sharedState';

// Before the system asks for access to the health store, a drawer of ours may say what it is for.

export type HealthPreAskFeature = 'connect' | 'walk' | 'history';

/** A place that can show the drawer. One that lies over the tabs is nested. */
interface HealthPreAskPlace {
  nested: boolean;
}

/** The longest wait for the drawer to leave. */
const PRE_ASK_DISMISS_MS = 1500;
/** The system's own question comes a breath after that. */
const SETTLE_MS = 150;

const store = createSharedState<{
  open: boolean;
  feature: HealthPreAskFeature;
  places: readonly HealthPreAskPlace[];
}>({ open: false, feature: 'connect', places: [] });
const change = (news: Partial<ReturnType<typeof store.get>>) => store.set({ ...store.get(), ...news });

/** Answers the question that is open. */
let pending: ((yes: boolean) => void) | null = null;
let handover: { finish: () => void; timer: ReturnType<typeof setTimeout> } | null = null;
const declined = new Set<HealthPreAskFeature>();

export const healthPreAskDeclined = (feature: HealthPreAskFeature): boolean => declined.has(feature);
export const forgetHealthPreAskDecline = (feature: HealthPreAskFeature): void => {
  declined.delete(feature);
};
export const hasHealthPreAskHost = (): boolean => store.get().places.length > 0;
export const healthPreAskBusy = (): boolean => pending !== null || handover !== null;

/** Answers whether the system may be asked now; at once where nothing can be shown. */
export async function requestHealthPreAsk(feature: HealthPreAskFeature = 'connect'): Promise<boolean> {
  if (!hasHealthPreAskHost()) return true;
  if (healthPreAskBusy()) return false;
  return new Promise((resolve) => {
    pending = (yes) => {
      if (yes) declined.delete(feature);
      else declined.add(feature);
      resolve(yes);
    };
    change({ open: true, feature });
  });
}

function finishHandover(): void {
  if (!handover) return;
  const { finish, timer } = handover;
  clearTimeout(timer);
  handover = null;
  finish();
}

/** Who goes on does so once the drawer has left the screen: two sheets at once would swallow the system's. */
export function answerHealthPreAsk(yes: boolean): void {
  const answer = pending;
  if (!answer) return;
  pending = null;
  if (yes) handover = { finish: () => answer(true), timer: setTimeout(finishHandover, PRE_ASK_DISMISS_MS) };
  change({ open: false });
  if (!yes) answer(false);
}

/** The drawer has finished closing. */
export function healthPreAskDrawerGone(): void {
  const current = handover;
  if (current) setTimeout(() => handover === current && finishHandover(), SETTLE_MS);
}

export function registerHealthPreAskHost(place: HealthPreAskPlace): () => void {
  change({ places: [...store.get().places, place] });
  return () => {
    change({ places: store.get().places.filter((one) => one !== place) });
    if (!hasHealthPreAskHost()) answerHealthPreAsk(false);
  };
}

/** What this place has to show: only the uppermost one shows the drawer. */
export function useHealthPreAsk(place: HealthPreAskPlace) {
  useEffect(() => registerHealthPreAskHost(place), [place]);
  const { open, feature, places } = useSharedState(store);
  const uppermost = places.findLast(({ nested }) => nested) ?? places.at(-1);
  return { open: open && uppermost === place, feature };
}
