import { keyValueStore } from '@/platform/keyValueStore';
import { deviceRecord } from '@/session/deviceRecords';

// Whether the trainee lets the app read the phone's health store: kept on the phone, for each account.

/** It once held for everybody who signed in on this phone, so nobody may go by it. */
const FORMER_KEY = 'apple-health.enabled';

const record = deviceRecord('healthConsent');
const former = deviceRecord('healthConsentOfSession');

export const healthConsentOwner = record.owner;

const forgetFormer = () =>
  keyValueStore.remove(FORMER_KEY).catch((error: unknown) => {
    console.error('[apple-health] could not remove an old consent', error);
  });

/** Answers whether it could be stored. */
export async function persistHealthConsent(on: boolean): Promise<boolean> {
  forgetFormer();
  return record.write(on ? 1 : 0);
}

export async function readHealthConsent(): Promise<boolean> {
  forgetFormer();
  const stored = await record.read();
  if (stored !== null) return stored === 1;
  if ((await former.read()) !== 1) return false;
  await persistHealthConsent(true);
  return true;
}
