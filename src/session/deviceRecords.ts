import { keyValueStore, readJson } from '@/platform/keyValueStore';
import { createSharedState, type SharedState } from '@/platform/sharedState';
import { type AccountScope, accountScope } from './accountScope';
import { oneAtATime } from './oneAtATime';
import { sessionScope, sessionScopeOf } from './sessionScope';

type RecordScope = 'device' | 'account' | 'session' | 'owned';
type DeviceRecord = { key: string; scope: RecordScope; isToSend?: true };

/**
 * The JSON records that features keep on this device, by what they belong to: the device, the trainee's account, or
 * one signed-in session, with which they go. A key ends in its version; another shape needs another version.
 *
 * What a background task writes is "owned": no session is known there, so that such a record stands once on the device
 * and names its session inside, by `sessionScopeOf` in the field `ownerHash`. It goes with that session, too.
 *
 * `isToSend` marks what the trainee has told and the service may not have taken yet: a sign-out would lose it.
 */
export const DEVICE_RECORDS = {
  exerciseCatalogue: { key: 'zorvik.catalogue-cache.2.', scope: 'account' },
  chatOutbox: { key: 'trainee.chat-outbox.1.', scope: 'session', isToSend: true },
  deletedMessages: { key: 'trainee.deleted-messages.1.', scope: 'session' },
  cardCalls: { key: 'trainee.card-calls.1.', scope: 'session', isToSend: true },
  removedConversations: { key: 'trainee.removed-conversations.1.', scope: 'session', isToSend: true },
  chatDraft: { key: 'trainee.chat-draft.1.', scope: 'session' },
  mealsUnderWay: { key: 'nutrition:meals-under-way:v1:', scope: 'session', isToSend: true },
  mealsBeingRead: { key: 'nutrition:meals-being-read:v1:', scope: 'session' },
  waterUnderWay: { key: 'trainee.water-under-way.1.', scope: 'session', isToSend: true },
  bodyUnderWay: { key: 'trainee.body-under-way.1.', scope: 'session', isToSend: true },
  notificationSwitches: { key: 'trainee.notification-switches.1.', scope: 'session', isToSend: true },
  identityUnderWay: { key: 'trainee.identity-under-way.1.', scope: 'session', isToSend: true },
  goals: { key: 'trainee.goals.1.', scope: 'session', isToSend: true },
  measurementTracking: { key: 'trainee.measurement-tracking.1.', scope: 'session', isToSend: true },
  stepsGoal: { key: 'trainee.steps-goal.1.', scope: 'session', isToSend: true },
  latestReadings: { key: 'trainee.latest-readings.1.', scope: 'session' },
  mealPlates: { key: 'nutrition:meal-photos:v2:', scope: 'session' },
  removedFavourites: { key: 'trainee.removed-favourites.1.', scope: 'session', isToSend: true },
  recentNutritionDays: { key: 'nutrition:recent-days:v1:', scope: 'session' },
  mealRatingSkips: { key: 'meal-rating:skipped:v1', scope: 'device' },
  mealGallery: { key: 'trainee.meal-gallery-save:', scope: 'account' },
  programDraft: { key: 'trainee.program-draft.1.', scope: 'session' },
  weekChanges: { key: 'trainee.week-changes.1.', scope: 'session', isToSend: true },
  dayMoves: { key: 'trainee.day-moves.1.', scope: 'session', isToSend: true },
  reviewAnswers: { key: 'trainee.review-answers.1.', scope: 'session', isToSend: true },
  planEdits: { key: 'trainee.plan-edits.1.', scope: 'session', isToSend: true },
  lentDays: { key: 'trainee.lent-days.1.', scope: 'session' },
  passedIntake: { key: 'zorvik.passed-handoff.1.', scope: 'session' },
  workoutRows: { key: 'trainee.session-marks.', scope: 'account' },
  workoutWrites: { key: 'trainee.session-writes.1.', scope: 'account' },
  landedWorkoutWrites: { key: 'trainee.session-writes-landed.1.', scope: 'session' },
  settledWorkouts: { key: 'trainee.settled-workouts.1.', scope: 'session', isToSend: true },
  liveWorkout: { key: 'trainee.live-session.1.', scope: 'session' },
  workoutRest: { key: 'trainee.workout-rest.1.', scope: 'session' },
  cardioClock: { key: 'trainee.cardio-clock.1.', scope: 'session' },
  workoutAfterword: { key: 'trainee.workout-afterword.1.', scope: 'session' },
  focusCursor: { key: 'trainee.focus-cursor.', scope: 'account' },
  todaysChanges: { key: 'trainee.todays-changes', scope: 'device' },
  walkInProgress: { key: 'umo.walk.in-progress', scope: 'owned', isToSend: true },
  activeRoute: { key: '@zorvik/active-route/v1', scope: 'owned' },
  walksToSave: { key: 'umo.walks-to-save.1.', scope: 'account' },
  earlyWalks: { key: 'umo.early-walks.1.', scope: 'session', isToSend: true },
  healthConsent: { key: 'apple-health.enabled.v3:', scope: 'account' },
  /** As it was kept before; only read. */
  healthConsentOfSession: { key: 'apple-health.enabled.v2:', scope: 'session' },
  healthRequestRefused: { key: 'health-connect.last-request-refused', scope: 'device' },
  remindedDays: { key: 'reminded-days:v1:', scope: 'account' },
  briefedRings: { key: 'morning-brief-rings:v1:', scope: 'session' },
  healthWorkoutsSent: { key: 'health-workouts-sent:v1:', scope: 'account' },
  scaleWeighInsSent: { key: 'scale-sent:v1:', scope: 'account' },
  shortNightsSent: { key: 'short-night-sent:v1:', scope: 'account' },
  stepsGoalPosted: { key: 'steps-goal-posted:v1', scope: 'device' },
  firstPage: { key: 'trainee.first-page.1.', scope: 'session' },
  umoMoment: { key: 'today:umo-moment:v1', scope: 'device' },
  erasureAsked: { key: 'trainee.erasure-asked.1', scope: 'device' },
  hiddenTodayOffers: { key: 'today:hidden:v2:', scope: 'session' },
  easedReturnDismissed: { key: 'trainee.eased-return-dismissed.', scope: 'session' },
} satisfies Record<string, DeviceRecord>;

export type DeviceRecordName = keyof typeof DEVICE_RECORDS;

/** Whose record it is now, as the end of its key; null while that isn't known, and then there is no record. */
const DEVICE = createSharedState<string | null>('');
const OWNERS: Record<RecordScope, SharedState<string | null>> = {
  device: DEVICE,
  account: accountScope,
  session: sessionScope,
  owned: DEVICE,
};

/** One queue for all records, so that nothing is written behind a record that was removed. */
const inTurn = oneAtATime();

export function deviceRecord(name: DeviceRecordName) {
  const { key, scope } = DEVICE_RECORDS[name];
  const owner = OWNERS[scope];
  return {
    owner,

    /** What is stored; null for what is absent or unreadable, and when the owner changed meanwhile. */
    async read(): Promise<unknown> {
      const reader = owner.get();
      if (reader === null) return null;
      const stored = await inTurn(() => readJson(key + reader));
      return owner.get() === reader ? stored : null;
    },

    /** Answers whether it was written. Nothing is written for an owner who has gone. */
    write(value: unknown): Promise<boolean> {
      const writer = owner.get();
      return inTurn(async () => {
        if (writer === null || owner.get() !== writer) return false;
        try {
          await keyValueStore.write(key + writer, JSON.stringify(value));
          return true;
        } catch (error) {
          console.warn(`[storage] could not keep ${name}`, error);
          return false;
        }
      });
    },
  };
}

const keysOf = (wanted: RecordScope): string[] =>
  Object.values<DeviceRecord>(DEVICE_RECORDS)
    .filter(({ scope }) => scope === wanted)
    .map(({ key }) => key);

/** Removes the records of a session that has ended; without an id, those of every session. */
export async function forgetSessionRecords(sessionId?: string): Promise<void> {
  const scope = sessionId === undefined ? '' : await sessionScopeOf(sessionId);
  const beginnings = keysOf('session').map((key) => key + scope);
  await inTurn(async () => {
    const keys = await keyValueStore.keys();
    const theirs = keys.filter((key) => beginnings.some((beginning) => key.startsWith(beginning)));
    for (const key of keysOf('owned')) if (await isOwnedBy(scope, key)) theirs.push(key);
    await Promise.all(theirs.map(keyValueStore.remove));
  });
}

/** Removes what outlives the sessions of an account, once that is erased: the same number begins anew. */
export const forgetAccountRecords = (account: AccountScope): Promise<void> =>
  inTurn(
    async () => void (await Promise.all(keysOf('account').map((key) => keyValueStore.remove(key + account)))),
  );

/** What names no owner is nobody's to keep. */
async function isOwnedBy(scope: string, key: string): Promise<boolean> {
  const stored = (await readJson(key)) as { ownerHash?: unknown } | null;
  return !scope || !stored?.ownerHash || stored.ownerHash === scope;
}
