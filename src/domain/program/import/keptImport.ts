import { deviceRecord } from '@/session/deviceRecords';
import type { KeptImport } from './importFlow';

/** The open draft on this phone: what a reload or an empty battery must not take. */
export function keptImport() {
  const record = deviceRecord('programDraft');
  return {
    read: async (): Promise<KeptImport | null> => {
      const stored = (await record.read()) as Partial<KeptImport> | null;
      // An update of the app may find a draft of another shape, which no page of the builder could show.
      const fits =
        stored?.importId &&
        stored.programId !== undefined &&
        Array.isArray(stored.told?.sessions) &&
        Array.isArray(stored.waiting) &&
        stored.place?.position &&
        stored.place.days;
      return fits ? (stored as KeptImport) : null;
    },
    write: (kept: KeptImport | null) => void record.write(kept),
  };
}
