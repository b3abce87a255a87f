import { deviceRecord } from '@/session/deviceRecords';
import type { KeptImport } from './importFlow';

/** The open draft on this phone: what a reload or an empty battery must not take. */
export function keptImport() {
  const record = deviceRecord('programDraft');
  return {
    read: async (): Promise<KeptImport | null> => {
      const stored = (await record.read()) as Partial<KeptImport> | null;
      return stored?.importId && stored.told && stored.waiting && stored.place
        ? (stored as KeptImport)
        : null;
    },
    write: (kept: KeptImport | null) => void record.write(kept),
  };
}
