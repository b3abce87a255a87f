import type { QueryKey } from '@tanstack/react-query';
import type { TraineeApiClient } from '@/contracts/client';
import { randomUUID } from '@/platform/crypto';
import type { DeviceRecordName } from '@/session/deviceRecords';
import { t } from '@/session/i18n/t';
import { keptList } from '@/session/keptState';
import { happened, type TraineeEvent } from '@/session/query/events';
import { sessionObject } from '@/session/sessionObject';
import type { TextKey } from '@/texts/texts';
import { createKeptWrites, type Place, shownIn } from './keptWrites';
import { createSaveLine } from './saveLine';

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
  /** Others that tell it, too. */
  others?: readonly Place<Value>[];
  send: (api: TraineeApiClient, value: Value, options: { signal: AbortSignal }) => Promise<unknown>;
  /** What the service has in the value's place. */
  read: (api: TraineeApiClient, value: Value, options: { signal: AbortSignal }) => Promise<unknown>;
  failed: TextKey;
}

interface Entry<Value> {
  id: string;
  value: Value;
}

/** A kept write of the plainest kind: of several values the last counts. It brings the function that saves one. */
export function keptSetting<Value, Told>(setting: Setting<Value, Told>) {
  const {
    record: name,
    thingOf = () => name,
    event,
    queryKey,
    withValue,
    others = [],
    send,
    read,
    failed,
  } = setting;
  const record = keptList<Entry<Value>>(name, { id: '', value: null });
  return sessionObject((tools) => {
    const { api, queryClient } = tools;
    const inLine = createSaveLine(tools);
    const write = createKeptWrites(tools, {
      record,
      thingOf: ({ value }) => thingOf(value),
      eventOf: () => event,
      places: [shownIn(queryKey, withValue), ...others].map((place) =>
        shownIn(place.queryKey, (told: unknown, { value }: Entry<Value>) => place.withEntry(told, value)),
      ),
      send: ({ value }, _, before) =>
        inLine(thingOf(value), (signal) => send(api, value, { signal }), {
          standing: {
            wanted: () => value,
            before: before.map((entry) => entry.value),
            read: (signal) => read(api, value, { signal }),
            onRestored: () => happened(queryClient, event),
          },
        }),
      failed: () => t(failed),
    });
    return (value: Value) => write({ id: randomUUID(), value });
  });
}
