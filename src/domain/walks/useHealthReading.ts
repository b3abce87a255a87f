import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { walksWritten } from './healthStore';
import type { AppleHealthState } from './useAppleHealth';
import { useWhenSeen } from './useWhenSeen';

/**
 * What the phone's health store tells now, read anew whenever the screen is seen and when a walk has been kept; undefined
 * as long as nothing could be read. Without `read` it isn't asked.
 */
export function useHealthReading<Reading>(
  { available, enabled, captureReadGuard }: AppleHealthState,
  read: (() => Promise<Reading>) | null,
  rhythm?: { everyMinute: boolean },
): Reading | undefined {
  const [reading, setReading] = useState<Reading>();
  const latest = useRef(0);
  const isOn = available && enabled && read !== null;

  async function look(): Promise<void> {
    latest.current += 1;
    const mine = latest.current;
    const isWanted = captureReadGuard();
    const told = await read?.().catch((error: unknown) => {
      console.error('[health-connect] could not be read', error);
      return undefined;
    });
    if (latest.current === mine && isWanted()) setReading(() => told);
  }
  useWhenSeen(isOn, look, rhythm);
  const lookAgain = useEffectEvent(look);
  useEffect(() => (isOn ? walksWritten.subscribe(() => void lookAgain()) : undefined), [isOn]);
  return isOn ? reading : undefined;
}
