/*
 * Describes writes to the programme and its week to `testEveryFailure`, one entry for each. An
 * entry names the procedure, the seeds that the trainee starts from, a hook that gives the test
 * its hands, when these are ready and how the write is pressed. `held` reads what the service has
 * in the end, and `done` is what that should be. Many of the values are counts or whole lists, so
 * that a write carried out twice shows as well as one that was lost.
 */
import { useEffect, useRef } from 'react';
import { useSessionObject } from '@/session/sessionObject';
import { shell } from '@/session/shell/shellState';
import { clearToast } from '@/session/shell/toasts';
import { useSession } from '@/session/useSession';
import { curl } from '@/testing/curl';
import { testEveryFailure, type Write } from '@/testing/everyFailure';
import { traineeWith } from '@/testing/trainee';
import type { SeedPiece } from '../../../service/seeds/seeds';
import type { Trainee } from '../../../service/trainee';
import { dayMoves } from './changes/dayMoves';
import { prepareShortSession } from './changes/prepareSession';
import { type WeekChange, weekChanges } from './changes/weekChanges';
import type { PlanChange } from './edit/planChange';
import { usePlanEdit } from './edit/usePlanEdit';
import { useProgramGate } from './gate/useProgramGate';
import { BUILDER_START } from './import/builderPlace';
import { useProgramImport } from './import/programImport';
import { reviewAnswers } from './offers/reviewAnswers';
import { useWorkoutOffers, type WorkoutOffers } from './offers/useWorkoutOffers';
import { programRebuild } from './rebuildProgram';
import { useTraining } from './useTraining';

// Every write to the programme and to its week.

const later = (ms: number) => new Promise((over) => setTimeout(over, ms));
const planOf = ({ training }: Trainee) => training.plan?.program;

/** What the app has said of it in the end. */
async function isTold(act: () => unknown): Promise<boolean> {
  // A failure left over from an earlier press would otherwise be taken for this one's.
  clearToast();
  act();
  // Looks once a second, up to 60 times. Only a toast in the failure tone counts as bad news;
  // silence to the end counts as success.
  for (let waited = 0; waited < 60; waited += 1) {
    if (shell.get().toast && shell.get().toastTone === 'failure') return false;
    await later(1000);
  }
  return true;
}

/**
 * The two changes of a week differ in their procedure, which each test adds itself.
 */
const weekChange = (change: WeekChange, done: object): Write<ReturnType<typeof useWeek>> => ({
  seeds: ['joined'],
  useHands: useWeek,
  isReady: ({ training }) => training !== undefined,
  press: (week) => isTold(() => week.change(change)),
  // The weeks are compared whole and without their keys: exactly one week may have been touched,
  // and only by this change.
  held: ({ training }) => Object.values(training.weeks),
  done: [done],
});
const useWeek = () => ({ change: useSessionObject(weekChanges), training: useTraining().data });

testEveryFailure('a skipped session', {
  ...weekChange({ kind: 'skip', sessionIndex: 2 }, { skipped: [2], moves: {} }),
  procedure: 'training.skipSession',
});
testEveryFailure('a session moved this week', {
  ...weekChange({ kind: 'move', sessionIndex: 2, toDay: 'fri' }, { skipped: [], moves: { 2: 'fri' } }),
  procedure: 'training.moveSession',
});

testEveryFailure('a session moved for good', {
  procedure: 'kyc.answers.save',
  seeds: ['joined'],
  useHands: () => ({ move: useSessionObject(dayMoves), training: useTraining().data }),
  isReady: ({ training }) => training !== undefined,
  press: ({ move, training }) =>
    isTold(() =>
      move({
        days: training?.preferredTrainingDays ?? [],
        sessionIndex: 1,
        day: 'wed',
        localDate: training?.localDate ?? '',
        isMovedThisWeek: false,
      }),
    ),
  // The move must reach both the saved answer and the days of the plan, so the same three days are
  // expected twice.
  held: ({ answers, training }) => [
    answers.t02?.preferredDays,
    training.plan?.days.map(({ weekday }) => weekday),
  ],
  done: Array(2).fill(['sun', 'wed', 'thu']),
});

testEveryFailure('a lighter week that is agreed to', {
  procedure: 'training.respondToReview',
  seeds: ['trained', 'reviewDue'],
  useHands: () => ({ answer: useSessionObject(reviewAnswers), proposal: useTraining().data?.reviewProposal }),
  isReady: ({ proposal }) => Boolean(proposal),
  press: ({ answer, proposal }) => isTold(() => proposal && answer(proposal.id, 'accept')),
  // The review must be gone and a date for the lighter time set; which date it is doesn't matter
  // here.
  held: ({ training }) => [training.review, training.lighterUntil !== null],
  done: [null, true],
});

const namesOf = (trainee: Trainee) => planOf(trainee)?.sessions[0]?.exercises.map(({ name }) => name) ?? [];
/**
 * Read from a fresh trainee, so that the expected lists follow the seed instead of being written
 * out.
 */
const NAMES = namesOf(traineeWith('joined'));
const last = { name: NAMES.at(-1) ?? '', prepKind: null, index: NAMES.length - 1 };

const planEdit = (change: PlanChange, done: string[]): Write<ReturnType<typeof useEditing>> => ({
  procedure: 'planEdit.save',
  seeds: ['joined'],
  useHands: useEditing,
  isReady: ({ session }) => session !== undefined,
  press: ({ edit, session }) => session && edit.save(change, session),
  held: namesOf,
  done,
});
function useEditing() {
  const sessions = useTraining().data?.program?.sessions ?? [];
  return { session: sessions[0], edit: usePlanEdit({ sessions, sessionIndex: 0 }) };
}
/** The service counts exercises: removed twice, this one would take the next along. */
const inBetween = { name: NAMES.at(-2) ?? '', prepKind: null, index: NAMES.length - 2 };
// Of six exercises this takes index 4 and leaves five. Sent again, index 4 would be the former
// sixth; with the last exercise, index 5 would then point at nothing and the repeat would not
// show.
testEveryFailure(
  'an exercise removed for good',
  planEdit({ kind: 'remove', line: inBetween }, NAMES.toSpliced(-2, 1)),
);

testEveryFailure(
  'an exercise swapped for good',
  planEdit({ kind: 'swap', line: last, exercise: curl }, [...NAMES.slice(0, -1), curl.nameHe]),
);

/** How many programmes there were, the present one among them. */
const countOf = ({ training: { plan } }: Trainee) => (plan ? plan.earlierIds.length + 1 : 0);

// One earlier programme and the new one make 2, and the wish for two sessions gives the other 2. A
// second build would make the count 3.
testEveryFailure('a programme built anew', {
  procedure: 'training.rebuildProgram',
  seeds: ['joined'],
  useHands: () => ({ rebuild: useSessionObject(programRebuild), plan: useTraining().data?.program }),
  isReady: ({ plan }) => plan !== undefined,
  press: ({ rebuild, plan }) => rebuild({ wishes: { sessionsPerWeek: 2 }, planId: plan?.id }),
  held: (trainee) => [countOf(trainee), planOf(trainee)?.sessions.length],
  done: [2, 2],
  isForgotten: true,
});

testEveryFailure('the first programme', {
  procedure: 'training.ensureProgram',
  seeds: ['noProgram'],
  useHands: () => useProgramGate(useTraining()),
  // Nothing is pressed: the gate hook is left to ask by itself, and this waits up to 60 seconds
  // for the programme to be there.
  async press(_, trainee) {
    for (let waited = 0; waited < 60 && !planOf(trainee); waited += 1) await later(1000);
    return planOf(trainee) !== null;
  },
  held: countOf,
  done: 1,
});

/**
 * `pick` is called anew at every step, because each render makes new offers with a new status.
 */
const offer = (
  seeds: SeedPiece[],
  procedure: string,
  pick: (offers: WorkoutOffers) => { status: string; accept: () => void } | undefined,
): Omit<Write<{ current: WorkoutOffers }>, 'held' | 'done'> => ({
  procedure,
  seeds,
  useHands: useLatestOffers,
  isReady: ({ current }) => pick(current) !== undefined,
  async press(offers) {
    pick(offers.current)?.accept();
    // Waits before it looks, so that the acceptance has time to show as busy.
    do await later(1000);
    while (pick(offers.current)?.status === 'busy');
    // An offer that is gone has no status, and so counts as accepted.
    return pick(offers.current)?.status !== 'failed';
  },
  isForgotten: true,
});
function useLatestOffers() {
  const offers = useWorkoutOffers();
  // The object stays the same through all renders and only its `current` changes. A press that
  // runs over several renders can thus hold on to it and still read the newest offers.
  const latest = useRef({ current: offers }).current;
  latest.current = offers;
  return latest;
}
testEveryFailure('a coach’s signal', {
  ...offer(['trained', 'onBreak'], 'training.acceptCoachSignal', ({ signal }) =>
    signal ? { status: signal.status, accept: signal.onConfirm } : undefined,
  ),
  held: ({ training }) => training.easedUntil !== null,
  done: true,
});

testEveryFailure('a heavier load', {
  ...offer(['trained'], 'training.acceptLoadOffer', ({ loads: [load] }) =>
    load ? { status: load.status, accept: load.onAccept } : undefined,
  ),
  held: ({ workouts }) => workouts.filter(({ nextLoads }) => nextLoads).length,
  done: 1,
});

testEveryFailure('a short session', {
  procedure: 'training.prepareShortSession',
  seeds: ['joined'],
  useHands: useSession,
  press: ({ api }) => prepareShortSession(api, 0),
  held: ({ training }) => training.prepared?.sessionIndex,
  done: 0,
  isForgotten: true,
});

const DAY = { kind: 'addSession', rawTitle: 'הכול' } as const;
/**
 * One number for each open draft: [1] is a single draft with one day, [2] would be the day added
 * twice, and [1, 1] a second draft.
 */
const draftsOf = ({ imports }: Trainee) =>
  imports.filter(({ isOpen }) => isOpen).map(({ draft }) => draft.sessions.length);

testEveryFailure('a day in the builder', {
  procedure: 'programImport.fix',
  seeds: ['joined'],
  useHands: useBuilder,
  isReady: ({ flow }) => flow.phase === 'editing',
  press: ({ actions }) => actions.write([DAY]),
  held: draftsOf,
  done: [1],
});

/** Whether the draft becomes the programme. */
testEveryFailure('a programme of one’s own', {
  procedure: 'programImport.confirm',
  seeds: ['joined'],
  useHands: useBuilder,
  isReady: ({ flow }) => flow.phase === 'editing',
  async press({ actions, flow }) {
    if (!('open' in flow)) return false;
    // A line is added by the candidate's index, which is looked up by name here; -1 stands for not
    // found.
    const chest =
      flow.open.view.candidates.find(({ nameEn }) => nameEn === 'Machine Chest Press')?.index ?? -1;
    // Pressed again after a failure, the draft may already have its day; filling it only when
    // empty keeps the day from being added twice.
    if (flow.open.view.draft.sessions.length === 0) {
      actions.write([DAY, { kind: 'addLine', sessionIndex: 0, candidateIndex: chest }]);
      actions.setPlace({ ...BUILDER_START, trainingDays: ['wed'] });
    }
    await actions.confirm();
    for (let waited = 0; waited < 200; waited += 1) {
      // `flow` is what it was at the press, so progress is read from the store. Being activated is
      // looked at first and wins over a notice.
      const { flow: now, notice } = actions.state.get();
      if (now.phase === 'activated') return true;
      if (notice) return false;
      await later(1000);
    }
    return false;
  },
  // The import must add one programme, with its single session, and also save its training day in
  // the answers.
  held: (trainee) => [countOf(trainee), planOf(trainee)?.sessions.length, trainee.answers.t02?.preferredDays],
  done: [2, 1, ['wed']],
  isForgotten: true,
});
/** Opens at once, and goes on with what was begun. */
function useBuilder() {
  const builder = useProgramImport();
  const { actions } = builder;
  // Runs again only if `actions` becomes another object, not at every render.
  useEffect(() => {
    actions.build('built');
  }, [actions]);
  return builder;
}
