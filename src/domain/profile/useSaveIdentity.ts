import { useQueryClient } from '@tanstack/react-query';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { TraineeProfileSaveInput } from '@/contracts/account/profile';
import { randomUUID } from '@/platform/crypto';
import { happened } from '@/session/query/events';
import { createSaveLine } from '@/session/sending/saveLine';
import { LOOK_AND_SEND_MS, type Patience } from '@/session/sending/sendAgain';
import { type SessionTools, sessionObject, useSessionObject } from '@/session/sessionObject';
import { useSession } from '@/session/useSession';

const identity = sessionObject((tools: SessionTools) => {
  /** The name given last, which may not have arrived. */
  let given: string | null = null;
  return {
    save: createSaveLine(tools),
    /** Answers whether the name is another than the one before. */
    giveName(name: string, before: string | null | undefined): boolean {
      const isNew = name !== before || (given !== null && name !== given);
      if (isNew) given = name;
      return isNew;
    },
  };
});

/** Saves name, sex and form of address, from whatever page. `before` is what stood there until now. */
export function useSaveIdentity() {
  const { api } = useSession();
  const queryClient = useQueryClient();
  const line = useSessionObject(identity);
  return (
    input: TraineeProfileSaveInput,
    before: TraineeBootstrap | undefined,
    patience?: Patience<{ ok: true }>,
  ) => {
    const { displayName, sex, gender } = input;
    const isRenamed = line.giveName(displayName, before?.displayName);
    let sentName = displayName;
    async function send(signal: AbortSignal) {
      // The name goes along with every change. One that was only looked at may be another by now.
      if (!isRenamed) sentName = (await api.bootstrap(undefined, { signal })).displayName ?? displayName;
      return api.profile.save({ ...input, displayName: sentName }, { signal });
    }
    // Each change starts from what the last one leaves.
    return line.save(randomUUID(), send, {
      deadline: LOOK_AND_SEND_MS,
      ...patience,
      standing: {
        record: 'identity',
        wanted: () => ({ displayName: sentName, sex, addressGender: gender ?? before?.addressGender }),
        async read(signal) {
          const { displayName, sex, addressGender } = await api.bootstrap(undefined, { signal });
          return { displayName, sex, addressGender };
        },
        onRestored: () => happened(queryClient, 'identity'),
      },
    });
  };
}
