import { createSharedState } from '@/platform/sharedState';
import type { PlatesByMeal } from './storedPlates';

const NONE: PlatesByMeal = {};

/** The plates that a session knows: this device's own, before its storage has answered, and with them the service's. */
const known = createSharedState<{ scope: string | null; own: PlatesByMeal; plates: PlatesByMeal }>({
  scope: null,
  own: NONE,
  plates: NONE,
});

const own = (scope: string | null): PlatesByMeal => (known.get().scope === scope ? known.get().own : NONE);
const all = (scope: string | null): PlatesByMeal => (known.get().scope === scope ? known.get().plates : NONE);

/** Those of this device, in place of what was known of the same meals. */
function add(scope: string | null, plates: PlatesByMeal): void {
  if (scope === null) return;
  const ours = { ...own(scope), ...plates };
  known.set({ scope, own: ours, plates: { ...all(scope), ...ours } });
}

/** Those of the service. A meal whose photo is on this device keeps that one: it would change before one's eyes. */
function addRemote(scope: string | null, plates: PlatesByMeal): void {
  if (scope === null) return;
  const ours = own(scope);
  known.set({ scope, own: ours, plates: { ...all(scope), ...plates, ...ours } });
}

/** The service knows the meal under another id from now on. */
function follow(scope: string | null, from: string, to: string): void {
  const ours = own(scope)[from];
  const theirs = all(scope)[from];
  if (ours) add(scope, { [to]: ours });
  else if (theirs) addRemote(scope, { [to]: theirs });
}

export const knownPlates = { subscribe: known.subscribe, get: all, own, add, addRemote, follow };
