import type { ProgressRange } from '@/contracts/journey/progress';
import { randomUUID } from '@/platform/crypto';
import { untilState } from '@/platform/sharedState';
import { shiftLocalDate } from '@/session/days/dates';
import { foodDayNow } from '@/session/days/foodDayNow';
import { t } from '@/session/i18n/t';
import { keptList } from '@/session/keptState';
import { happened } from '@/session/query/events';
import { createKeptWrites } from '@/session/sending/keptWrites';
import { createSaveLine } from '@/session/sending/saveLine';
import { LOOK_AND_SEND_MS, sendAgain } from '@/session/sending/sendAgain';
import { sessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import { BODY_PLACES, type BodyPart, type Reading } from './progressPatches';

interface BodyReading extends Reading {
  /** The service knows it by this key and takes it once, however often it comes. */
  id: string;
  /** The same value was sent before, and may or may not have arrived. */
  isAgain: boolean;
}

const newKey = ({ day, part, value }: Reading): string =>
  ['app', part === 'weight' ? part : `measurement:${part}`, day, value.toFixed(1), randomUUID()].join(':');

const SAMPLE = { id: '', day: '', part: '', value: 0 } as const;
const keptReadings = keptList<BodyReading>('bodyUnderWay', SAMPLE);
/** The last one of each part, whatever became of it: told as failed, it may have arrived, and be entered again. */
const latestReadings = keptList<BodyReading>('latestReadings', SAMPLE);

const eventOf = ({ part }: Reading) => (part === 'weight' ? 'weight' : 'measurement');

/** The readings on their way to the service: side by side, but for those of one part of the body. */
export const bodyReadings = sessionObject((tools) => {
  const { api, queryClient } = tools;
  const lines = new Map<BodyPart, ReturnType<typeof createSaveLine>>();

  function lineOf(part: BodyPart) {
    const line = lines.get(part) ?? createSaveLine(tools);
    lines.set(part, line);
    return line;
  }

  /** What the service has of that day, the last one at the end. */
  async function toldOf(
    { part, day }: Reading,
    signal: AbortSignal,
    rangeDays: ProgressRange = 7,
  ): Promise<number[]> {
    const { weight, measurements } = await api.progress.summary({ rangeDays }, { signal });
    const readings = part === 'weight' ? weight : measurements.filter(({ name }) => name === part);
    return readings.flatMap(({ localDate, value }) => (localDate === day ? value : []));
  }

  function send(reading: BodyReading, _: boolean, before: readonly BodyReading[]): Promise<unknown> {
    const { part, value, isAgain } = reading;
    let { id: commandKey } = reading;
    /** Should an older reading come in after this one, it is entered once more. */
    const taken = () => {
      commandKey = newKey(reading);
      return true;
    };
    async function call(signal: AbortSignal): Promise<boolean> {
      const told = isAgain ? await toldOf(reading, signal) : [];
      if (told.at(-1) === value) return taken();
      // Another phone has entered something since.
      if (told.includes(value)) commandKey = newKey(reading);
      if (part === 'weight') await api.progress.logWeight({ valueKg: value, commandKey }, { signal });
      else await api.progress.recordMeasurement({ site: part, valueCm: value, commandKey }, { signal });
      return taken();
    }
    return lineOf(part)('latest', call, {
      deadline: isAgain ? LOOK_AND_SEND_MS : undefined,
      async whatHappened() {
        const told = await sendAgain((signal) => toldOf(reading, signal), { tries: 1 });
        return told.at(-1) === value ? taken() : undefined;
      },
      standing: {
        wanted: () => value,
        before: before.map((one) => one.value),
        read: async (signal) => (await toldOf(reading, signal)).at(-1),
        onRestored: () => happened(queryClient, eventOf(reading)),
      },
    });
  }

  const failed = ({ part }: Reading) =>
    part === 'weight'
      ? t('app:progress.weight.saveFailed')
      : t('app:progress.measurement.round.summary.saveFailed');

  const write = createKeptWrites(tools, {
    record: keptReadings,
    // The service takes each for the day on which it arrives: a newer one also replaces last night's.
    thingOf: ({ part }) => part,
    eventOf,
    places: BODY_PLACES,
    send,
    // In the morning, last night's still tells of the body.
    isDue: ({ day }) => day >= shiftLocalDate(foodDayNow(queryClient), -1),
    async tellLate(reading) {
      const told = await sendAgain((signal) => toldOf(reading, signal, 90));
      if (!told.includes(reading.value)) showToast(failed(reading), { tone: 'failure' });
    },
    failed,
  });

  // Read by the first press, which shows at once.
  latestReadings.get();

  return {
    async save(part: BodyPart, value: number): Promise<void> {
      const reading = { day: foodDayNow(queryClient), part, value };
      const { value: latest } = await untilState(latestReadings, ({ ready }) => ready);
      const before = latest.find((one) => one.part === part);
      const isAgain = before?.day === reading.day && before.value === value;
      const entry = { ...reading, id: isAgain ? before.id : newKey(reading), isAgain };
      latestReadings.update((readings) => [...readings.filter((one) => one !== before), entry]);
      await write(entry);
    },
  };
});
