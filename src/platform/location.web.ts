import type { LastingNotification, LocationAccess } from './location';
import { fixOf, type LocationFix } from './locationFix';

export type { LastingNotification, LocationAccess };

type Listener = (fix: LocationFix) => void;

const watchers = new Set<Listener>();
let played: LocationFix | null = null;

/** So much time lies between two places, however fast they are played: nobody is everywhere at once. */
const APART_MS = 1000;

/** A desk doesn't walk: from now on the device is where these places say, one after another. */
const appLocation = {
  async play(places: Partial<LocationFix>[], everyMs = APART_MS): Promise<void> {
    for (const place of places) {
      const at = Math.max(Date.now(), (played?.at ?? 0) + APART_MS);
      const fix = { latitude: 0, longitude: 0, accuracy: 5, at, ...place };
      played = fix;
      for (const listener of watchers) listener(fix);
      await new Promise((next) => setTimeout(next, everyMs));
    }
  },
};
Object.assign(globalThis, { appLocation });

const GRANTED = { granted: true, canAskAgain: true };
const REFUSED = { granted: false, canAskAgain: false };

/** In the page's own time, like everything else that it keeps. */
const fixNow = (position: GeolocationPosition): LocationFix => ({ ...fixOf(position), at: Date.now() });

/** Browsers ask for the permission by themselves, with the first reading. */
const readOnce = (): Promise<GeolocationPosition | GeolocationPositionError | null> =>
  new Promise((resolve) => {
    if (!navigator.geolocation) resolve(null);
    else navigator.geolocation.getCurrentPosition(resolve, resolve);
  });

async function readAccess(): Promise<LocationAccess> {
  if (played) return GRANTED;
  const permission = await navigator.permissions?.query({ name: 'geolocation' }).catch(() => null);
  if (permission?.state === 'granted') return GRANTED;
  return permission?.state === 'denied' ? REFUSED : { granted: false, canAskAgain: true };
}

export const location = {
  readAccess,
  async requestAccess(): Promise<LocationAccess> {
    if (played) return GRANTED;
    const answer = await readOnce();
    if (answer && 'coords' in answer) return GRANTED;
    return readAccess();
  },

  async here(): Promise<LocationFix | null> {
    if (played) return played;
    const answer = await readOnce();
    return answer && 'coords' in answer ? fixNow(answer) : null;
  },

  async watch(listener: Listener): Promise<() => void> {
    watchers.add(listener);
    const tell = (position: GeolocationPosition) => {
      if (!played) listener(fixNow(position));
    };
    const id = navigator.geolocation?.watchPosition(tell, () => {}, { enableHighAccuracy: true });
    return () => {
      watchers.delete(listener);
      if (id !== undefined) navigator.geolocation.clearWatch(id);
    };
  },

  /** A page that is away is asleep. */
  areUpdatesRunning: async (_task: string): Promise<boolean> => false,
  startUpdates: async (_task: string, _notification: LastingNotification): Promise<boolean> => false,
  stopUpdates: async (_task: string): Promise<void> => {},
};
