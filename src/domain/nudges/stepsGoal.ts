import type { StepsGoalCheck } from '@/contracts/settings/coachingNotifications';
import {
  COACHING_PUSH_ACTION_IDS as ACTION,
  COACHING_PUSH_CATEGORY_IDS as CATEGORY,
} from '@/contracts/settings/limits';
import { deviceRecord } from '@/session/deviceRecords';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { dismissNudge, mayNudge, nudge } from './nudge';

// In the evening, a word to whoever has only a walk left to the day's steps. This phone doesn't wake the app for new
// steps: whoever builds on one that does calls `runStepsGoalNudge` then.

const EVENING = { from: 17, until: 22 };
/** What was counted longer ago may no longer be so. */
const LONGEST_RUN_MS = 120_000;
const ID = 'coaching-steps-goal';
const WALK = '/walk?mode=walk';

/** The steps that the last nudge said were missing. */
const posted = deviceRecord('stepsGoalPosted');

const isEvening = (now: Date): boolean => now.getHours() >= EVENING.from && now.getHours() < EVENING.until;

export const stepsGoalContent = (remaining: number) => ({
  title: t('app:coachingPush.stepsGoalTitle', { n: fmt(remaining), count: remaining }),
  body: t('app:coachingPush.stepsGoalBody'),
  category: CATEGORY.stepsGoal,
  data: { type: 'coaching', category: 'steps_goal', tap: WALK, actions: { [ACTION.walk]: WALK } },
});

export async function dismissStepsGoal(): Promise<void> {
  await Promise.all([dismissNudge(ID), posted.write(null)]);
}

interface Evening {
  /** Tells the service the day's steps, and answers whether it has them. */
  fileSteps: () => Promise<boolean>;
  check: () => Promise<StepsGoalCheck>;
  /** Whether the trainee who began it is still there. */
  current: () => boolean;
}

/** Whether the nudge that stands there still says too little rather than too much. */
async function stillHolds(verdict: StepsGoalCheck): Promise<boolean> {
  if (verdict.send || verdict.reason !== 'already_sent' || verdict.remaining === undefined) return false;
  const before = await posted.read();
  return typeof before === 'number' && verdict.remaining >= before;
}

export async function runStepsGoalNudge(
  { fileSteps, check, current }: Evening,
  clock = () => new Date(),
): Promise<void> {
  const begun = clock();
  if (!isEvening(begun)) return dismissStepsGoal();
  if (!(await mayNudge()) || !current()) return;
  if (!(await fileSteps()) || !current()) return;
  const verdict = await check();
  if (!current()) return;
  if (!verdict.send) {
    if (!(await stillHolds(verdict))) await dismissStepsGoal();
    return;
  }
  const now = clock();
  if (!isEvening(now) || now.getTime() - begun.getTime() > LONGEST_RUN_MS) return;
  await posted.write(verdict.remaining);
  await nudge(ID, stepsGoalContent(verdict.remaining));
}
