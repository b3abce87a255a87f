import { deviceRecord } from '@/session/deviceRecords';
import { isLike, type Sample } from '@/session/isLike';
import { SAMPLE_DRAFT } from './draftContent';
import type { KeptImport } from './importFlow';

const SAMPLE: Sample<KeptImport> = {
  kind: '',
  importId: '',
  authority: '',
  programId: null,
  plan: null,
  withdrawn: [],
  told: SAMPLE_DRAFT,
  waiting: [{ kind: '' }],
  place: { position: { chapter: '' }, days: {} },
};

/** The open draft on this phone: what a reload or an empty battery must not take. */
export function keptImport() {
  const record = deviceRecord('programDraft');
  return {
    read: async (): Promise<KeptImport | null> => {
      const stored = await record.read();
      return isLike<KeptImport>(SAMPLE, stored) ? stored : null;
    },
    write: (kept: KeptImport | null) => void record.write(kept),
  };
}
