import type { Progress, ProgressRange } from '@/contracts/journey/progress';
import { randomUUID } from '@/platform/crypto';
import { untilState } from '@/platform/sharedState';
import { type LocalDate, shiftLocalDate } from '@/session/days/dates';
import { foodDayNow } from '@/session/days/foodDayNow';
import { t } from '@/session/i18n/t';
import { isRecord } from '@/session/isRecord';
import { keptState } from '@/session/keptState';
import { happened } from '@/session/query/events';
import { createSaveLine } from '@/session/sending/saveLine';
import { LOOK_AND_SEND_MS, sendAgain } from '@/session/sending/sendAgain';
import { heedFailure, tellFailure } from '@/session/sending/tellFailure';
import { createUnderWay } from '@/session/sending/underWay';
import { mayStillGoThrough } from '@/session/sending/wasLost';
import { sessionObject } from '@/session/sessionObject';
import { showToast } from '@/session/shell/toasts';
import type { RoundSite } from './bodyEntries';
import { appendMeasurementPoint, appendWeightPoint } from './progressPatches';

type BodyPart = RoundSite | 'weight';

/** What scales or a tape said. The service knows it by its key and takes it once, however often it comes. */
interface BodyReading {
  commandKey: string;
  day: LocalDate;
  part: BodyPart;
  value: number;
}

const newKey = ({ day, part, value }: Omit<BodyReading, 'commandKey'>): string =>
  ['app', part === 'weight' ? part : `measurement:${part}`, day, value.toFixed(1), randomUUID()].join(':');

const isReading = (value: unknown): value is BodyReading =>
  isRecord(value) && typeof value.commandKey === 'string' && typeof value.value === 'number';

const readingList = {
  initial: [] as readonly BodyReading[],
  parse: (stored: unknown) => (Array.isArray(stored) ? stored.filter(isReading) : null),
};
const keptReadings = keptState('bodyUnderWay', readingList);
/** The last one of each part, whatever became of it: told as failed, it may have arrived, and be entered again. */
const latestReadings = keptState('latestReadings', readingList);

/** What the service tells, with the readings that it hasn't taken yet. */
export const withReadingsUnderWay = (progress: Progress): Progress =>
  keptReadings.get().value.reduce((told, { part, day, value }) => {
    const points = part === 'weight' ? told.weight : told.measurements.filter(({ name }) => name === part);
    if (points.some((point) => point.localDate === day && point.value === value)) return told;
    return part === 'weight'
      ? appendWeightPoint(told, value, day)
      : appendMeasurementPoint(told, { site: part, valueCm: value }, day);
  }, progress);

const eventOf = ({ part }: BodyReading) => (part === 'weight' ? 'weight' : 'measurement');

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
    { part, day }: BodyReading,
    signal: AbortSignal,
    rangeDays: ProgressRange = 7,
  ): Promise<number[]> {
    const { weight, measurements } = await api.progress.summary({ rangeDays }, { signal });
    const readings = part === 'weight' ? weight : measurements.filter(({ name }) => name === part);
    return readings.flatMap(({ localDate, value }) => (localDate === day ? value : []));
  }

  /** `isAgain` tells that the same value was sent before, and may or may not have arrived. */
  function deliver(reading: BodyReading, isAgain = false): Promise<unknown> {
    const { part, value } = reading;
    let { commandKey } = reading;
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
    // The service takes each for the day on which it arrives: a newer one also replaces last night's.
    return lineOf(part)('latest', call, {
      deadline: isAgain ? LOOK_AND_SEND_MS : undefined,
      async whatHappened() {
        const told = await sendAgain((signal) => toldOf(reading, signal), { tries: 1 });
        return told.at(-1) === value ? taken() : undefined;
      },
      standing: {
        wanted: () => value,
        read: async (signal) => (await toldOf(reading, signal)).at(-1),
        onRestored: () => happened(queryClient, eventOf(reading)),
      },
    });
  }

  const failed = ({ part }: BodyReading) =>
    part === 'weight'
      ? t('app:progress.weight.saveFailed')
      : t('app:progress.measurement.round.summary.saveFailed');

  const underWay = createUnderWay(tools, {
    record: keptReadings,
    idOf: ({ commandKey }) => commandKey,
    thingOf: ({ part }) => part,
    // In the morning, last night's still tells of the body.
    isDue: ({ day }) => day >= shiftLocalDate(foodDayNow(queryClient), -1),
    async tellLate(reading) {
      const told = await sendAgain((signal) => toldOf(reading, signal, 90));
      if (!told.includes(reading.value)) showToast(failed(reading), { tone: 'failure' });
    },
    takeUp: (reading) =>
      void underWay
        .send(reading, () => deliver(reading))
        .catch((error: unknown) => {
          if (mayStillGoThrough(error)) heedFailure('progress', 'send what was left', error);
          else tellFailure('progress', 'send what was left', error, failed(reading));
        })
        .then(() => happened(queryClient, eventOf(reading))),
  });
  underWay.takeUpAll();

  return {
    async save(part: BodyPart, day: LocalDate, value: number): Promise<void> {
      const { value: latest } = await untilState(latestReadings, ({ ready }) => ready);
      const { value: left } = await untilState(keptReadings, ({ ready }) => ready);
      // An earlier build kept only those under way.
      const before = [...left, ...latest].findLast((one) => one.part === part);
      const isAgain = before?.day === day && before.value === value;
      const reading = isAgain ? before : { commandKey: newKey({ day, part, value }), day, part, value };
      latestReadings.update((readings) => [...readings.filter((one) => one.part !== part), reading]);
      try {
        await underWay.send(reading, () => deliver(reading, isAgain));
      } catch (error) {
        // One that an earlier run has left is sent later.
        if (!underWay.isKept(reading)) throw error;
      }
    },
  };
});
