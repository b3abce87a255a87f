/*
 * Turns a sentence or photos into a meal draft and plays the reading out as a background job with
 * a status. The draft and the outcome are fixed when the job starts; afterwards only the clock
 * decides how much of it shows. No timer runs here: settleJobs brings the jobs up to date when a
 * handler calls it, committing finished drafts as meals or marking them as waiting for the
 * trainee. The pending procedures then list and open those waiting drafts until they expire.
 */
import { randomUUID } from 'node:crypto';
import type { BackgroundMealInput } from '@/contracts/nutrition/photoReading';
import type { MealJobStatus } from '@/contracts/nutrition/readingProcedures';
import { clock } from '../../clock';
import { signedIn } from '../../procedures';
import type { Trainee } from '../../trainee';
import { commitDraft, draftOf, expiryOf, openDraft, readingOf } from './drafts';
import { mentionsIn, type Portion } from './mentions';
import { pace } from './pace';
import { draftOfPhotos } from './photoReading';
import { nameOf, portionsIn, readingItemOf } from './portions';
import type { Draft, MealJob } from './records';
import { scenarioOf } from './scenarios';
import { toldEaten } from './toldEaten';

const { nutrition: procedures } = signedIn;

/**
 * The number of paces a job takes until its outcome shows.
 */
const STEPS = 3;

/** A sentence without a food that we know is a meal all the same, of unknown values. */
export function draftOfSentence(trainee: Trainee, sentence: string, localDate?: string): Draft {
  // What was said to be left out, as in "without rice", is dropped before the draft is made.
  const named = mentionsIn(sentence).flatMap(({ portion, isWithout }) => (isWithout ? [] : portion));
  // One known food is enough to keep all the portions, unknown ones included. With none, the first
  // 40 characters of the sentence become a single item without a weight.
  const isKnown = named.some(({ food }) => food);
  return draftOfPortions(
    trainee,
    isKnown ? named : [{ label: sentence.slice(0, 40), grams: null }],
    localDate,
  );
}

/**
 * Makes one item for each portion, in the same order. The stated list relies on that, as it looks
 * up the portion at the item's place; filtering or sorting the items before it would mark the
 * wrong ones.
 */
export function draftOfPortions(trainee: Trainee, portions: readonly Portion[], localDate?: string): Draft {
  const items = portions.map((portion) => readingItemOf(portion, randomUUID()));
  return openDraft(trainee, {
    scenario: 'plain',
    readFrom: 'text',
    items,
    stated: items.filter((_, place) => portions[place]?.stated).map(({ id }) => id),
    questions: [],
    name: nameOf(items),
    ...(localDate && { localDate }),
  });
}

function startJob(trainee: Trainee, input: BackgroundMealInput): MealJob {
  const { requestId, localDate } = input;
  const scenario = scenarioOf(input.kind === 'text' ? input.sentence : input.note);
  const eaten = input.kind === 'text' ? toldEaten(input.sentence) : input;
  // A failed job gets no draft, so there is nothing to commit or review later.
  const fails = scenario === 'failed' || scenario === 'refused' || eaten === null;
  const draft = fails
    ? null
    : typeof eaten === 'string'
      ? draftOfSentence(trainee, eaten, localDate)
      : draftOfPhotos(trainee, eaten, localDate);
  // Open questions call for a review, unless the draft already belongs to a meal.
  return {
    jobId: randomUUID(),
    requestId,
    createdAt: clock.now(),
    draftId: draft?.id ?? null,
    outcome: fails ? 'failed' : draft?.questions.length && !draft.mealId ? 'needs_review' : 'completed',
  };
}

/**
 * Paces since the job began, as a fraction. A pace of 0 finishes it at once and avoids dividing by
 * zero.
 */
const stepOf = ({ createdAt }: MealJob) =>
  pace.stepMs === 0 ? STEPS : (clock.now().getTime() - createdAt.getTime()) / pace.stepMs;

/** What goes on by itself, brought up to now. */
export function settleJobs(trainee: Trainee): void {
  for (const job of trainee.nutrition.jobs) {
    const draft = draftOf(trainee, job.draftId ?? '');
    // Drafts that already have a meal are passed over, so settling can be repeated at each request
    // without logging a meal twice.
    if (!draft || draft.mealId !== null || stepOf(job) < STEPS) continue;
    if (job.outcome === 'completed') commitDraft(trainee, draft);
    else draft.waits = true;
  }
}

/**
 * With a pace of 1000 ms, a job is queued at 500 ms, processing from 1000 ms, and shows its
 * outcome from 3000 ms on.
 */
function statusOf(job: MealJob): MealJobStatus {
  const step = stepOf(job);
  if (step >= STEPS) return job.outcome;
  return step < 1 ? 'queued' : 'processing';
}

const enqueueMeal = procedures.enqueueMeal.handler(({ input, context: { trainee } }) => {
  const { jobs } = trainee.nutrition;
  // A repeated request with the same requestId gets the job that it started before, not a second
  // meal.
  const known = jobs.find(({ requestId }) => requestId === input.requestId);
  const job = known ?? startJob(trainee, input);
  if (!known) jobs.push(job);
  settleJobs(trainee);
  // A failure isn't told here, even when the pace is 0; the caller learns of it from
  // backgroundMeals.
  return { jobId: job.jobId, status: statusOf(job) === 'failed' ? 'queued' : statusOf(job) };
});

const backgroundMeals = procedures.backgroundMeals.handler(({ input: { jobIds }, context: { trainee } }) => {
  // Settling comes first, so that a job reported as completed already has its mealId.
  settleJobs(trainee);
  return trainee.nutrition.jobs
    .filter(({ jobId }) => jobIds.includes(jobId))
    .map((job) => ({
      jobId: job.jobId,
      status: statusOf(job),
      mealId: draftOf(trainee, job.draftId ?? '')?.mealId ?? null,
    }));
});

const pendingMeals = procedures.pendingMeals.handler(({ context: { trainee } }) => {
  settleJobs(trainee);
  return trainee.nutrition.drafts
    .filter((draft) => draft.waits && expiryOf(draft) > clock.now())
    .map((draft) => ({
      draftId: draft.id,
      name: draft.name,
      readFrom: draft.readFrom,
      createdAt: draft.createdAt.toISOString(),
      expiresAt: expiryOf(draft).toISOString(),
      replacementMealId: draft.replaces,
    }));
});

const pendingMeal = procedures.pendingMeal.handler(({ input: { draftId }, context: { trainee, origin } }) => {
  const draft = draftOf(trainee, draftId);
  // The same limit as in pendingMeals: a draft that expires at this very moment is gone from both.
  if (!draft?.waits || expiryOf(draft) <= clock.now()) return null;
  return {
    reading: readingOf(trainee, draft, origin),
    readFrom: draft.readFrom,
    createdAt: draft.createdAt.toISOString(),
    expiresAt: expiryOf(draft).toISOString(),
  };
});

const logMealFromText = procedures.logMealFromText.handler(
  ({ input: { sentence }, context: { trainee, origin } }) => {
    const eaten = toldEaten(sentence);
    return eaten !== null && portionsIn(eaten).length
      ? readingOf(trainee, draftOfSentence(trainee, eaten), origin)
      : { status: 'no_food' as const };
  },
);

const nameMealText = procedures.nameMealText.handler(({ input: { sentence } }) => {
  const portions = portionsIn(toldEaten(sentence) ?? '');
  // The items serve only to form the name, so they need no real ids.
  return {
    name: portions.length ? nameOf(portions.map((portion) => readingItemOf(portion, ''))).slice(0, 40) : null,
  };
});

export const background = {
  enqueueMeal,
  backgroundMeals,
  pendingMeals,
  pendingMeal,
  logMealFromText,
  nameMealText,
};
