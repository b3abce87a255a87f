import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { TraineeProfileSaveInput } from '@/contracts/account/profile';
import { randomUUID } from '@/platform/crypto';
import { t } from '@/session/i18n/t';
import { keptList } from '@/session/keptState';
import { happened } from '@/session/query/events';
import { queryKeys } from '@/session/query/queryKeys';
import { createKeptWrites, shownIn } from '@/session/sending/keptWrites';
import { createSaveLine } from '@/session/sending/saveLine';
import { LOOK_AND_SEND_MS, type Patience } from '@/session/sending/sendAgain';
import { sessionObject } from '@/session/sessionObject';

interface Change {
  id: string;
  input: TraineeProfileSaveInput;
  /** Otherwise the name only goes along. */
  isRenamed: boolean;
}

const keptChanges = keptList<Change>('identityUnderWay', { id: '', input: { displayName: '' } });

/** Name, sex and form of address on their way to the service, from whatever page. */
export const identity = sessionObject((tools) => {
  const { api, queryClient } = tools;
  const inLine = createSaveLine(tools);
  const shown = () => queryClient.getQueryData<TraineeBootstrap>(queryKeys.bootstrap);
  /** The name given last, which may not have arrived. */
  let given: string | null = null;

  /** It takes the place of what hasn't arrived, and brings along what that has changed. */
  function changeOf(input: TraineeProfileSaveInput): Change {
    const { displayName } = input;
    const isNew = displayName !== shown()?.displayName || (given !== null && displayName !== given);
    if (isNew) given = displayName;
    const { isRenamed = false, input: before } = keptChanges.get().value.at(-1) ?? {};
    const name = before && isRenamed && !isNew ? before.displayName : displayName;
    return {
      id: randomUUID(),
      input: { ...before, ...input, displayName: name },
      isRenamed: isNew || isRenamed,
    };
  }

  function deliver(
    { id, input, isRenamed }: Change,
    patience?: Patience<{ ok: true }>,
    before: readonly Change[] = [],
  ) {
    const { displayName, sex, gender = shown()?.addressGender } = input;
    let sentName = displayName;
    async function send(signal: AbortSignal) {
      // The name goes along with every change. One that was only looked at may be another by now.
      if (!isRenamed) sentName = (await api.bootstrap(undefined, { signal })).displayName ?? displayName;
      return api.profile.save({ ...input, displayName: sentName }, { signal });
    }
    // Each change starts from what the last one leaves.
    return inLine(id, send, {
      deadline: LOOK_AND_SEND_MS,
      ...patience,
      standing: {
        record: 'identity',
        wanted: () => ({ displayName: sentName, sex, addressGender: gender }),
        before: before.map(({ input: { gender: addressGender = gender, displayName, sex } }) => ({
          displayName,
          sex,
          addressGender,
        })),
        async read(signal) {
          const { displayName, sex, addressGender } = await api.bootstrap(undefined, { signal });
          return { displayName, sex, addressGender };
        },
        onRestored: () => happened(queryClient, 'identity'),
      },
    });
  }

  const write = createKeptWrites(tools, {
    record: keptChanges,
    thingOf: () => 'identity',
    eventOf: () => 'identity',
    places: [
      shownIn(queryKeys.bootstrap, (told: TraineeBootstrap, { input }: Change) => {
        const { displayName, sex, gender } = input;
        return { ...told, displayName, sex, ...(gender && { addressGender: gender }) };
      }),
    ],
    send: (change, _, before) => deliver(change, undefined, before),
    failed: () => t('app:profile.identity.saveFailed'),
  });

  return {
    /** For a page that waits until it has arrived. */
    save: (input: TraineeProfileSaveInput, patience?: Patience<{ ok: true }>) =>
      deliver(changeOf(input), patience),
    /** Shows it at once; it arrives though the app is closed over it. */
    change: (input: TraineeProfileSaveInput) => write(changeOf(input)),
  };
});
