import { DEVICE_RECORDS, type DeviceRecordName, deviceRecord } from './deviceRecords';

/** Whether a sign-out would lose something that only this device knows. */
export async function hasUnsentEntries(): Promise<boolean> {
  const names = Object.keys(DEVICE_RECORDS) as DeviceRecordName[];
  const toSend = names.filter((name) => 'isToSend' in DEVICE_RECORDS[name]);
  const stored = await Promise.all(toSend.map((name) => deviceRecord(name).read()));
  return stored.some((entries) => (Array.isArray(entries) ? entries.length > 0 : entries !== null));
}
