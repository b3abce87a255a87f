import { useEffect, useState } from 'react';
import { onAppReturn } from '@/platform/appState';
import { location } from '@/platform/location';

/** A question right as a screen rises would hide it. */
const ASK_AFTER_MS = 2000;

interface Here {
  /** The app may not know where the phone is. */
  denied: boolean;
  point: { latitude: number; longitude: number } | null;
  /** It is known as well as it will be. */
  settled: boolean;
}

async function mayLocate(isWanted: () => boolean): Promise<boolean> {
  const { granted, canAskAgain } = await location.readAccess();
  if (granted || !canAskAgain) return granted;
  await new Promise((soon) => setTimeout(soon, ASK_AFTER_MS));
  return isWanted() && (await location.requestAccess()).granted;
}

/** Where the phone is; asks for the permission once. Whoever grants it in the system's settings finds it noticed. */
export function useHere(enabled = true): Here {
  const [here, setHere] = useState<Here>({ denied: false, point: null, settled: false });
  const { denied } = here;

  useEffect(() => {
    if (!enabled || denied) return;
    let isWanted = true;
    async function read() {
      if (!(await mayLocate(() => isWanted))) {
        if (isWanted) setHere({ denied: true, point: null, settled: true });
        return;
      }
      const fix = await location.here();
      const point = fix && { latitude: fix.latitude, longitude: fix.longitude };
      if (isWanted) setHere({ denied: false, point, settled: true });
    }
    read().catch((error: unknown) => {
      console.warn('[activity] could not read a starting location for the map', error);
      if (isWanted) setHere((known) => ({ ...known, settled: true }));
    });
    return () => {
      isWanted = false;
    };
  }, [enabled, denied]);

  useEffect(() => {
    if (!denied) return;
    return onAppReturn(() => {
      const look = ({ granted }: { granted: boolean }) =>
        granted && setHere({ denied: false, point: null, settled: false });
      location.readAccess().then(look, () => {});
    });
  }, [denied]);

  return here;
}
