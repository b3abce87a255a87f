/*
 * Plays eight seeded lives of a trainee who changes settings while requests are lost, refused or
 * delayed, then compares the service and the pages with the last value said of each thing. THINGS
 * knows how to press, read and expect a value, useHands gives it the mounted hooks, and
 * liveThrough rolls the steps and keeps the latest word per thing. Once the line is mended and
 * time has passed, words told as failed are said again before the comparison. A life that goes
 * wrong answers with its seed and story, so that it can be played again.
 */
import { act, renderHook } from '@testing-library/react-native';
import { EMPTY_GOAL_SET } from '@/contracts/intake/goals';
import { useGymProfile, useSaveGym } from '@/domain/exercises/gym/gymProfile';
import { useKycAnswers } from '@/domain/intake/useKycAnswers';
import {
  notificationSwitches,
  useCoachingNotifications,
} from '@/domain/notifications/useCoachingNotifications';
import { useIdentitySave } from '@/domain/profile/useIdentitySave';
import { useTrainingAnswerSave } from '@/domain/profile/useTrainingAnswerSave';
import { useProgress } from '@/domain/progress/useProgress';
import { useProgressWrites } from '@/domain/progress/useProgressWrites';
import { changesOf, NEW_REMINDER } from '@/domain/reminders/reminderDraft';
import { useReminders, useUpdateReminders } from '@/domain/reminders/useReminders';
import { useWater } from '@/domain/today/water/useWater';
import { useBootstrap } from '@/session/query/useBootstrap';
import { useSessionObject } from '@/session/sessionObject';
import { pass } from '@/testing/pass';
import { seeded } from '@/testing/seeded';
import { mend, type OpenedApp, openApp, spoil, traineeWith } from '@/testing/trainee';
import type { Effect } from '../../service/switches';
import type { Trainee } from '../../service/trainee';

// What the trainee says last of themselves stands in the end, at the service and on the pages, whatever the line does.

function useHands() {
  // Mounts the reads and the writes together, so that `hands.current` offers both as of the latest
  // render.
  return {
    progress: useProgress(30).data,
    answers: useKycAnswers().data?.answers,
    reminders: useReminders().data,
    preferences: useCoachingNotifications().data?.preferences,
    gym: useGymProfile().data,
    account: useBootstrap().data,
    water: useWater(),
    writes: useProgressWrites(),
    identity: useIdentitySave(),
    training: useTrainingAnswerSave(),
    list: useUpdateReminders(),
    notification: useSessionObject(notificationSwitches),
    gymSave: useSaveGym(),
  };
}
type Hands = ReturnType<typeof useHands>;

interface Thing {
  procedure: string;
  /**
   * May answer later. A false answer, a rejection or a throw counts as told failed; anything else,
   * undefined included, counts as saved.
   */
  press: (hands: Hands, value: number) => unknown;
  held: (trainee: Trainee) => unknown;
  shown: (hands: Hands) => unknown;
  /** As it stands once this value was said. */
  said: (value: number) => unknown;
}

/**
 * Turns a save that reports through a callback into a promise. A reported error resolves it to
 * false instead of rejecting, and while onSettled has not been called the word stays open.
 */
const settled = (press: (options: { onSettled: (_: unknown, error: unknown) => void }) => void) =>
  new Promise<boolean>((tell) => press({ onSettled: (_, error) => tell(!error) }));
/**
 * Starts at 10 to keep the minutes at two digits: 7 gives 13:17, and the values up to 19 that are
 * said here all give different times.
 */
const timeOf = (value: number) => `13:${10 + (value % 40)}`;
/**
 * Stands in for the other answers of the step while there is no `t01` to build on.
 */
const background = {
  equipment: ['gym' as const],
  trainingLevel: 'beginner' as const,
  trainingBackground: 'none' as const,
};
/**
 * Runs from 30 to 75 and wraps at ten: 3 and 13 both give '45'.
 */
const lengthOf = (value: number) => String(30 + 5 * (value % 10));

const THINGS: Record<string, Thing> = {
  weight: {
    procedure: 'progress.logWeight',
    // Steps of half a kilo: 7 gives 63.5. The last entry is what gets compared, so the order in
    // which weights arrive counts too.
    press: ({ writes }, value) => writes.logWeight({ valueKg: 60 + value / 2 }),
    held: ({ weighIns }) => weighIns.at(-1)?.valueKg,
    shown: ({ progress }) => progress?.weight.at(-1)?.value,
    said: (value) => 60 + value / 2,
  },
  steps: {
    procedure: 'progress.setStepsGoal',
    press: ({ writes }, value) => writes.setStepsGoal({ steps: 5000 + 500 * value }),
    held: ({ health }) => health.stepsGoal,
    shown: ({ progress }) => progress?.steps.targetPerDay,
    said: (value) => 5000 + 500 * value,
  },
  tracking: {
    procedure: 'progress.setMeasurementTracking',
    // Only odd or even matters: 3 switches it on, 4 off. It is pressed as a boolean but read back
    // as 'active' or 'declined'.
    press: ({ writes }, value) => writes.setMeasurementTracking({ enabled: value % 2 > 0 }),
    held: ({ account }) => account.measurementTracking,
    shown: ({ account }) => account?.measurementTracking,
    said: (value) => (value % 2 ? 'active' : 'declined'),
  },
  name: {
    procedure: 'profile.save',
    press: ({ identity }, value) =>
      settled((options) => identity.saveProfile({ displayName: `נועה ${value}`, sex: 'f' }, options)),
    held: ({ account }) => account.displayName,
    shown: ({ account }) => account?.displayName,
    said: (value) => `נועה ${value}`,
  },
  goals: {
    procedure: 'kyc.answers.save',
    // Strength stays on, so the set is never without a goal when energy is off.
    press: ({ identity }, value) =>
      settled((options) =>
        identity.saveGoals(
          { goals: { ...EMPTY_GOAL_SET, strength: true, energy: value % 2 > 0 }, rebuildRequested: false },
          options,
        ),
      ),
    held: ({ answers }) => answers.b01?.goals.energy,
    shown: ({ answers }) => answers?.b01?.goals.energy,
    said: (value) => value % 2 > 0,
  },
  sessionLength: {
    procedure: 'kyc.answers.save',
    press: ({ training, answers }, value) => {
      // The length is blanked in `before`, so the answers differ from it even when the same length
      // is said twice.
      const before = { ...(answers?.t01 ?? background), sessionLength: '' };
      return training.mutateAsync({
        step: 't01',
        before,
        answers: { ...before, sessionLength: lengthOf(value) },
      });
    },
    held: ({ answers }) => answers.t01?.sessionLength,
    shown: ({ answers }) => answers?.t01?.sessionLength,
    said: lengthOf,
  },
  brief: {
    procedure: 'coachingNotifications.setPreference',
    press: ({ notification }, value) => notification({ category: 'morning_brief', enabled: value % 2 > 0 }),
    held: ({ coachingNotifications }) => coachingNotifications.morning_brief,
    shown: ({ preferences }) => preferences?.morning_brief,
    said: (value) => value % 2 > 0,
  },
  reminder: {
    procedure: 'reminders.update',
    press: ({ list }, value) =>
      list.mutateAsync(changesOf(null).to({ ...NEW_REMINDER, localTime: timeOf(value) })),
    held: ({ reminders }) => reminders?.list.at(-1)?.localTime,
    shown: ({ reminders }) => reminders?.reminders.at(-1)?.localTime,
    said: timeOf,
  },
  gym: {
    procedure: 'gym.save',
    press: ({ gymSave }, value) =>
      gymSave.mutateAsync({
        location: 'gym',
        patch: { cableStepKg: { state: 'present', value: value + 1 } },
      }),
    // Made into text because the final check compares with `!==`, by which two equal objects would
    // differ. The order of the keys therefore matters, here and in `said`.
    held: ({ gym }) => JSON.stringify(gym.gym?.cableStepKg),
    shown: ({ gym }) => JSON.stringify(gym?.locations[0]?.capability.cableStepKg),
    said: (value) => JSON.stringify({ state: 'present', value: value + 1 }),
  },
};

const TROUBLE: Effect[] = [
  { kind: 'loseAnswer' },
  { kind: 'drop' },
  { kind: 'fail', status: 503, code: 'HTTP_503' },
  { kind: 'fail', status: 429, code: 'HTTP_429' },
  { kind: 'delay', ms: 9000 },
  { kind: 'delay', ms: 20_000 },
];
/** By then the service has carried out whatever reached it, and the app has looked. */
const SETTLED_MS = 120_000;

/**
 * Two seconds pass so that the reads can load before the first press.
 */
async function inHand(app: OpenedApp) {
  const { result } = await renderHook(useHands, { wrapper: app.wrapper });
  await pass(2000);
  return result;
}

interface Word {
  value: number;
  /** Whether it was told as saved; null while that is open. */
  isTold: boolean | null;
}

/** Answers what is wrong in the end, with all that happened. */
async function liveThrough(seed: number) {
  // Every choice of a life comes from this one sequence, so one more or one fewer call to `random`
  // changes all that follows in it.
  const random = seeded(seed);
  const pick = <One,>(list: readonly One[]) => list[Math.floor(random() * list.length)] as One;
  const trainee = traineeWith('trained');
  let app = await openApp(trainee);
  let hands = await inHand(app);
  // Keyed by name, so a later word replaces the earlier one and only the last is held against the
  // outcome.
  const words = new Map<string, Word>();
  const story: string[] = [];
  let cups = 0;

  async function say(name: string, value: number): Promise<void> {
    // Each word is an object of its own: a late answer to an earlier one marks that one and leaves
    // its successor alone.
    const word: Word = { value, isTold: null };
    words.set(name, word);
    story.push(`${name} ${value}`);
    // Pressing inside `then` turns a throw on the spot into a failed word as well.
    const outcome = Promise.resolve()
      .then(() => THINGS[name]?.press(hands.current, value))
      .then(
        (answer) => answer !== false,
        () => false,
      );
    // The outcome is deliberately not awaited: a delayed answer needs time to pass, and the caller
    // lets it pass only after this returns.
    await act(() => void outcome.then((isTold) => Object.assign(word, { isTold })));
  }
  /** One at a time: delays would add up. */
  function trouble(procedure?: string): void {
    const effect = pick(TROUBLE);
    story.push(`${procedure ?? 'all'} ${JSON.stringify(effect)}`);
    mend();
    // Trouble aimed at one procedure strikes once; trouble for all strikes up to four times.
    spoil({ procedure, effect, times: procedure ? 1 : Math.ceil(random() * 4) });
  }

  // Of the turns, about 35% bring trouble, 7% a restart, 8% a cup and half a word about some
  // thing.
  for (let turn = 0; turn < 12; turn += 1) {
    const dice = random();
    if (dice < 0.35) trouble();
    else if (dice < 0.42) {
      story.push('restart');
      app = await app.restart();
      // Lifts what trouble is left, so that the reopened app can load its pages.
      mend();
      hands = await inHand(app);
      // Nobody watches any more for what the service still carries out.
      words.clear();
    } else if (dice < 0.5) {
      story.push('cup');
      cups += 1;
      // Pressed again until addWater says it was taken, while `cups` rises only once.
      for (let isTaken = false; !isTaken; ) {
        await act(async () => {
          isTaken = await hands.current.water.addWater(250);
        });
      }
    } else {
      const name = pick(Object.keys(THINGS));
      if (random() < 0.6) trouble(THINGS[name]?.procedure);
      // Half of all that is said is put right at once.
      for (let more = true; more; more = random() < 0.5) {
        // The pause is at most ten seconds and a delay can last twenty, so a correction may be
        // said while the earlier request is still under way.
        await say(name, Math.floor(random() * 20));
        await pass(Math.ceil(random() * 10_000));
      }
    }
    await pass(Math.ceil(random() * 12_000));
  }
  mend();
  await pass(SETTLED_MS);
  // Only a word told as failed is repeated; one still open has to arrive by itself. Setting a key
  // the map already holds keeps its place, so the loop does not visit it again.
  for (const [name, { value, isTold }] of words) if (isTold === false) await say(name, value);
  await pass(SETTLED_MS);

  const wrong: unknown[] = [];
  for (const [name, { value }] of words) {
    const { said, held, shown } = THINGS[name] as Thing;
    // Both must equal the expected value: a page that is right over a service that is wrong still
    // counts as wrong, and the reverse.
    const stands = [held(trainee), shown(hands.current)];
    if (stands.some((one) => one !== said(value))) wrong.push({ name, wanted: said(value), stands });
  }
  // An exact count finds a lost cup as well as one carried out twice.
  if (trainee.water.length !== cups) wrong.push({ cups, counted: trainee.water.length });
  return wrong.length > 0 ? { seed, wrong, story } : null;
}

// The seeds are fixed, so a failure comes back on the next run: life 3 uses 23757.
test.each([1, 2, 3, 4, 5, 6, 7, 8])('what was said last stands, in life %d', async (life) => {
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(console, 'error').mockImplementation();
  expect(await liveThrough(life * 7919)).toBeNull();
});
