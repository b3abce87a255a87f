import { useEffect, useState } from 'react';
import { gallery } from '@/platform/gallery';
import { deviceRecord } from '@/session/deviceRecords';
import { keptState, useKeptState } from '@/session/keptState';

const record = deviceRecord('mealGallery');
/** Whether every shot of a meal also goes into the phone's gallery: 1 or 0. */
const setting = keptState<0 | 1>('mealGallery', { initial: 0, parse: (stored) => (stored === 1 ? 1 : 0) });

export const mealGalleryAvailable = gallery.isAvailable;

const quietly = async <Answer>(
  what: string,
  ask: () => Promise<Answer>,
  otherwise: Answer,
): Promise<Answer> => {
  try {
    return await ask();
  } catch (error) {
    console.error(`[meal-gallery] could not ${what}`, error);
    return otherwise;
  }
};

/** Adds a shot to the gallery if the trainee wants that. It never asks for the right to. */
export async function keepMealShotInGallery(uri: string): Promise<'off' | 'kept' | 'failed'> {
  if (setting.get().value !== 1) return 'off';
  if (!gallery.isAvailable()) return 'failed';
  const add = async () => {
    await gallery.add(uri);
    return 'kept' as const;
  };
  return quietly('add the shot to the gallery', add, 'failed');
}

/** The setting's switch. Turned on, it asks for the right to add pictures, and stays off without it. */
export function useMealGallerySetting() {
  const [value, update, ready] = useKeptState(setting);
  const [asking, setAsking] = useState(false);
  const [denied, setDenied] = useState(false);

  async function setEnabled(on: boolean): Promise<void> {
    setAsking(true);
    const allowed =
      on && (await quietly('ask for add-only access', () => gallery.requestAddOnlyAccess(), false));
    setDenied(on && !allowed);
    update(() => (allowed ? 1 : 0));
    // A choice that the device can't keep would hold until the app is closed.
    if (allowed && (await record.read()) !== 1) update(() => 0);
    setAsking(false);
  }
  return { enabled: value === 1, loading: asking || !ready, denied, setEnabled };
}

/** Lets the setting be read from the device before the first shot. */
export function useMealGalleryRead(): void {
  useEffect(() => void setting.get(), []);
}
