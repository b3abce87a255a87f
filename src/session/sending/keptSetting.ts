import type { QueryKey } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import { randomUUID } from '@/platform/crypto';
import type { DeviceRecordName } from '@/session/deviceRecords';
import { t } from '@/session/i18n/t';
import { isRecord } from '@/session/isRecord';
import { keptState } from '@/session/keptState';
import { happened, type TraineeEvent } from '@/session/query/events';
import { writeOptimistically } from '@/session/query/writeOptimistically';
import { sessionObject } from '@/session/sessionObject';
import type { TextKey } from '@/texts/texts';
import { createSaveLine } from './saveLine';
import { heedFailure, tellFailure } from './tellFailure';
import { createUnderWay } from './underWay';
import { mayStillGoThrough } from './wasLost';

interface Setting<Value, Told> {
  /** Keeps what is on its way. */
  record: DeviceRecordName;
  /** Of several in one record, which one a value is for. */
  thingOf?: (value: Value) => string;
  event: TraineeEvent;
  /** Where the service's answers are that tell it. */
  queryKey: QueryKey;
  /** Such an answer, with the value. */
  withValue: (told: Told, value: Value) => Told;
  send: (api: TraineeApiClient, value: Value, options: { signal: AbortSignal }) => Promise<unknown>;
  /** What the service has in the value's place. */
  read: (api: TraineeApiClient, value: Value, options: { signal: AbortSignal }) => Promise<unknown>;
  /** Says that one which an earlier run of the app has left was refused. */
  refused: TextKey;
}

interface Entry<Value> {
  id: string;
  value: Value;
}

/**
 * What shows as set once it is pressed, and so must arrive though the app is closed over it. Of several values the last
 * counts, whichever is answered last. `line` brings the function that saves one; it fails with the write.
 */
export function keptSetting<Value, Told>(setting: Setting<Value, Told>) {
  const { record, thingOf = () => record, event, queryKey, withValue, send, read, refused } = setting;
  const isEntry = (entry: unknown): entry is Entry<Value> =>
    isRecord(entry) && typeof entry.id === 'string' && entry.value !== undefined;
  const entries = keptState<readonly Entry<Value>[]>(record, {
    initial: [],
    parse: (stored) => (Array.isArray(stored) ? stored.filter(isEntry) : null),
  });

  const line = sessionObject((tools) => {
    const { api, queryClient } = tools;
    const inLine = createSaveLine(tools);

    const save = (entry: Entry<Value>): Promise<unknown> => {
      const { value } = entry;
      return writeOptimistically(queryClient, {
        event,
        paint: () => queryClient.setQueriesData<Told>({ queryKey }, (told) => told && withValue(told, value)),
        send: () =>
          underWay.send(entry, () =>
            inLine(thingOf(value), (signal) => send(api, value, { signal }), {
              standing: {
                wanted: () => value,
                read: (signal) => read(api, value, { signal }),
                onRestored: () => happened(queryClient, event),
              },
            }),
          ),
      });
    };
    const underWay = createUnderWay(tools, {
      record: entries,
      idOf: ({ id }) => id,
      thingOf: ({ value }) => thingOf(value),
      isDue: () => true,
      takeUp: (entry) =>
        void save(entry).catch((error: unknown) => {
          if (mayStillGoThrough(error)) heedFailure(record, 'send what was left', error);
          else tellFailure(record, 'send what was left', error, t(refused));
        }),
    });
    underWay.takeUpAll();
    return (value: Value) => save({ id: randomUUID(), value });
  });

  return {
    line,
    /** What the service tells, with the values that it may not have heard of. */
    withUnderWay: (told: Told): Told =>
      entries.get().value.reduce((shown, { value }) => withValue(shown, value), told),
  };
}
