import type { StepsBackfillInput } from '@/contracts/health/health';
import { STEPS_BACKFILL_MAX_DAYS, STEPS_DAILY_CEILING } from '@/contracts/health/steps';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { happened } from '@/session/query/events';
import { sendAgain } from '@/session/sending/sendAgain';
import type { SessionTools } from '@/session/sessionObject';
import { readStepTotal } from './healthStore';
import { mapWithConcurrency } from './mapWithConcurrency';

export interface StepCommit {
  /** What the trainee is told. */
  statusLine: string;
  /** The service has the count. */
  committed: boolean;
  /** What the service has of the day now. */
  stored?: string;
}

const WEEK_MS = 7 * 24 * 3_600_000;

const withheld = (statusLine: string): StepCommit => ({ statusLine, committed: false });

/**
 * Tells the service how many steps the phone has counted today. Answers null when the trainee has gone meanwhile, or wants
 * it no more. `mark` learns what is waited for.
 */
export async function commitDeviceSteps(
  tools: Pick<SessionTools, 'api' | 'isCurrent'>,
  mark: (phase: string) => void,
  attempt = 0,
): Promise<StepCommit | null> {
  const { api, isCurrent } = tools;
  if (!isCurrent()) return null;
  mark('asking the server for the day window');
  const { startsAt, endsAt } = await sendAgain((signal) => api.health.stepsWindow({}, { signal }));
  if (!isCurrent()) return null;
  mark('reading the step count from Apple Health');
  const [start, end] = [new Date(startsAt), new Date(endsAt)];
  const counted = await readStepTotal(start, end);
  // Whether nobody has walked yet or nothing counts, only the days before can tell.
  const isCounting = counted !== 0 || (await readStepTotal(new Date(start.getTime() - WEEK_MS), start));
  if (!isCurrent()) return null;
  if (counted === null || !isCounting) return withheld(t('app:settings.appleHealthNoData'));
  if (counted > STEPS_DAILY_CEILING) return withheld(t('app:settings.appleHealthImplausible'));
  mark('sending the count to the server');
  const count = { steps: Math.round(counted), windowStartsAt: startsAt };
  // Whoever has stopped it while the line was bad has nothing sent any more.
  const answer = await sendAgain(async (signal) =>
    isCurrent() ? api.health.syncSteps(count, { signal }) : null,
  );
  if (!answer || !isCurrent()) return null;
  if (answer.stale) {
    // The day has changed since it was asked for.
    return attempt === 0
      ? commitDeviceSteps(tools, mark, 1)
      : withheld(t('app:settings.appleHealthRetrying'));
  }
  const { day, steps } = answer;
  const statusLine = t('app:settings.appleHealthSynced', { steps: fmt(steps), count: steps });
  return { statusLine, committed: true, stored: `${day}: ${steps}` };
}

type Reading = { localDate: string; steps: number | null };

/** The first sound count of each day, from the first on which the phone counted at all: it knows nothing of those before. */
export function stepsBackfillEntries(readings: readonly Reading[]): StepsBackfillInput['days'] {
  const days = new Map<string, number>();
  for (const { localDate, steps } of readings) {
    const count = steps === null ? -1 : Math.round(steps);
    if (count >= 0 && count <= STEPS_DAILY_CEILING && !days.has(localDate)) days.set(localDate, count);
  }
  const [first] = [...days].flatMap(([localDate, steps]) => (steps > 0 ? localDate : [])).sort();
  return Array.from(days, ([localDate, steps]) => ({ localDate, steps })).filter(
    ({ localDate }) => first !== undefined && localDate >= first,
  );
}

const READS_AT_ONCE = 6;

/** Tells the service of the days before today, as far back as it wants to know. */
export async function backfillSteps({
  api,
  queryClient,
  isCurrent,
}: Pick<SessionTools, 'api' | 'queryClient' | 'isCurrent'>): Promise<void> {
  if (!isCurrent()) return;
  const { windows } = await api.health.stepsBackfillWindows({ days: STEPS_BACKFILL_MAX_DAYS });
  if (!isCurrent()) return;
  const readings = await mapWithConcurrency(windows, READS_AT_ONCE, async (window) => ({
    localDate: window.localDate,
    steps: await readStepTotal(new Date(window.startsAt), new Date(window.endsAt)),
  }));
  const days = stepsBackfillEntries(readings);
  if (!isCurrent() || days.length === 0) return;
  const { filled } = await api.health.backfillSteps({ days });
  if (isCurrent() && filled > 0) await happened(queryClient, 'steps');
}
