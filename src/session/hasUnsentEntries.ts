import { type DeviceRecordName, deviceRecord } from './deviceRecords';

/** What the trainee has told and the service hasn't taken yet. It goes with the session. */
const ON_THE_WAY: readonly DeviceRecordName[] = [
  'mealsUnderWay',
  'waterUnderWay',
  'bodyUnderWay',
  'weekChanges',
  'planEdits',
  'chatOutbox',
  'earlyWalks',
  'walkInProgress',
];

/** Whether a sign-out would lose something that only this device knows. */
export async function hasUnsentEntries(): Promise<boolean> {
  const stored = await Promise.all(ON_THE_WAY.map((name) => deviceRecord(name).read()));
  return stored.some((entries) => (Array.isArray(entries) ? entries.length > 0 : entries !== null));
}
