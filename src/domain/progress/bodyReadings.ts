import type { ProgressRange } from '@/contracts/journey/progress';
import { randomUUID } from '@/platform/crypto';
import { untilState } from '@/platform/sharedState';
import { shiftLocalDate } from '@/session/days/dates';
import { foodDayNow } from '@/session/days/foodDayNow';
import { t } from '@/session/i18n/t';
import { isRecord } from '@/session/isRecord';
import { keptList } from '@/session/keptState';
import { createKeptWrites, type Delivery } from '@/session/sending/keptWrites';
import { LOOK_AND_SEND_MS, sendAgain } from '@/session/sending/sendAgain';
import { sessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import { BODY_SHOWN_IN, type BodyPart, type Reading, unpaintMeasurement } from './progressPatches';

/** The service knows it by its key and takes it once, however often it comes. */
type BodyReading = Reading & { commandKey: string };

const newKey = ({ day, part, value }: Reading): string =>
  ['app', part === 'weight' ? part : `measurement:${part}`, day, value.toFixed(1), randomUUID()].join(':');

const isReading = (value: unknown): value is BodyReading =>
  isRecord(value) && typeof value.commandKey === 'string' && typeof value.value === 'number';

const keptReadings = keptList('bodyUnderWay', isReading);
/** The last one of each part, whatever became of it: told as failed, it may have arrived, and be entered again. */
const latestReadings = keptList('latestReadings', isReading);

const eventOf = ({ part }: BodyReading) => (part === 'weight' ? 'weight' : 'measurement');

/** The readings on their way to the service: side by side, but for those of one part of the body. */
export const bodyReadings = sessionObject((tools) => {
  const { api, queryClient } = tools;

  /** What the service has of that day, the last one at the end. */
  async function toldOf(
    { part, day }: BodyReading,
    signal: AbortSignal,
    rangeDays: ProgressRange = 7,
  ): Promise<number[]> {
    const { weight, measurements } = await api.progress.summary({ rangeDays }, { signal });
    const readings = part === 'weight' ? weight : measurements.filter(({ name }) => name === part);
    return readings.flatMap(({ localDate, value }) => (localDate === day ? value : []));
  }

  /** `isAgain` tells that the same value was sent before, and may or may not have arrived. */
  function deliveryOf(reading: BodyReading, isAgain = false): Delivery {
    const { part, value } = reading;
    let { commandKey } = reading;
    /** Should an older reading come in after this one, it is entered once more. */
    const taken = () => {
      commandKey = newKey(reading);
      return true;
    };
    return {
      deadline: isAgain ? LOOK_AND_SEND_MS : undefined,
      async send(signal) {
        const told = isAgain ? await toldOf(reading, signal) : [];
        if (told.at(-1) === value) return taken();
        // Another phone has entered something since.
        if (told.includes(value)) commandKey = newKey(reading);
        if (part === 'weight') await api.progress.logWeight({ valueKg: value, commandKey }, { signal });
        else await api.progress.recordMeasurement({ site: part, valueCm: value, commandKey }, { signal });
        return taken();
      },
      async whatHappened() {
        const told = await sendAgain((signal) => toldOf(reading, signal), { tries: 1 });
        return told.at(-1) === value ? taken() : undefined;
      },
      standing: {
        wanted: () => value,
        read: async (signal) => (await toldOf(reading, signal)).at(-1),
      },
    };
  }

  const refused = ({ part }: BodyReading) =>
    part === 'weight'
      ? t('app:progress.weight.saveFailed')
      : t('app:progress.measurement.round.summary.saveFailed');

  const { write } = createKeptWrites(tools, {
    record: keptReadings,
    idOf: ({ commandKey }) => commandKey,
    // The service takes each for the day on which it arrives: a newer one also replaces last night's.
    thingOf: ({ part }) => part,
    lineOf: ({ part }) => part,
    eventOf,
    shownIn: BODY_SHOWN_IN,
    unpaint: (reading) => unpaintMeasurement(queryClient, reading),
    deliver: (reading) => deliveryOf(reading),
    // In the morning, last night's still tells of the body.
    isDue: ({ day }) => day >= shiftLocalDate(foodDayNow(queryClient), -1),
    async tellLate(reading) {
      const told = await sendAgain((signal) => toldOf(reading, signal, 90));
      if (!told.includes(reading.value)) showToast(refused(reading), { tone: 'failure' });
    },
    refused,
  });

  // Read by the first press, which shows at once.
  latestReadings.get();

  return {
    async save(part: BodyPart, value: number): Promise<void> {
      const day = foodDayNow(queryClient);
      const { value: latest } = await untilState(latestReadings, ({ ready }) => ready);
      const { value: left } = await untilState(keptReadings, ({ ready }) => ready);
      // An earlier build kept only those under way.
      const before = [...left, ...latest].findLast((one) => one.part === part);
      const isAgain = before?.day === day && before.value === value;
      const reading = isAgain ? before : { commandKey: newKey({ day, part, value }), day, part, value };
      latestReadings.update((readings) => [...readings.filter((one) => one.part !== part), reading]);
      await write(reading, deliveryOf(reading, isAgain));
    },
  };
});
