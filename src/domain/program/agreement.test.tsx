/*
 * Plays random sequences of changes against a test service on a failing line, then compares the
 * training that the app holds with the one the service gives. Steps, failures and pauses are drawn
 * from a seed, so a sequence can be played again by its number. `takeInHand` renders the hooks
 * that the steps press, and `toldBy` cuts both sides down to what has to agree. Before anything is
 * compared, the line is mended and time passes, so that what is under way can end.
 */
import { onlineManager } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import type { TraineeWeekday } from '@/contracts/intake/kyc';
import { WEEKDAYS } from '@/contracts/intake/limits';
import type { Training } from '@/contracts/training/records';
import { changesFollowProgram } from '@/domain/workout/flow/changesFollowProgram';
import { dayClock } from '@/session/days/dayClock';
import { deviceRecord } from '@/session/deviceRecords';
import { queryKeys } from '@/session/query/queryKeys';
import { useSessionObject } from '@/session/sessionObject';
import { pass } from '@/testing/pass';
import { seeded } from '@/testing/seeded';
import { mend, type OpenedApp, openApp, spoil, traineeWith } from '@/testing/trainee';
import { turnClock } from '@/testing/turnClock';
import type { Effect } from '../../../service/switches';
import { weekChanges } from './changes/weekChanges';
import { usePlanEdit } from './edit/usePlanEdit';
import { programImport } from './import/programImport';
import { workingRows } from './planSession';
import { programRebuild } from './rebuildProgram';
import { useTraining } from './useTraining';
import { sessionWeekdays, weekMoves } from './week/sessionWeekdays';

// However the programme and its week are changed, and whatever the line does: in the end the phone, its pages and the
// service tell the same.

jest.setTimeout(600_000);
/**
 * Both can be set from outside: `FIRST=7` with `SEQUENCES=1` plays sequence 7 alone. Without them,
 * 1 to 12 are played.
 */
const SEQUENCES = Number(process.env.SEQUENCES ?? 12);
const FIRST = Number(process.env.FIRST ?? 1);
const STEPS = 12;
const DAY_MS = 86_400_000;

const FAILURES: Effect[] = [
  { kind: 'loseAnswer' },
  { kind: 'drop' },
  { kind: 'fail', status: 503, code: 'HTTP_503' },
  { kind: 'delay', ms: 12_000 },
];

async function takeInHand(app: OpenedApp) {
  await app.arrive();
  const { result } = await renderHook(
    () => {
      // Called for its effect alone: the steps use nothing of what it returns.
      useSessionObject(changesFollowProgram);
      const training = useTraining().data;
      return {
        training,
        change: useSessionObject(weekChanges),
        rebuild: useSessionObject(programRebuild),
        builder: useSessionObject(programImport),
        edit: usePlanEdit({ sessions: training?.program?.sessions ?? [], sessionIndex: 0 }),
      };
    },
    { wrapper: app.wrapper },
  );
  // The whole `result` is handed out, not its `current`, which each render replaces. A step has to
  // read `hands.current` when it runs.
  return result;
}

/**
 * Exercises count by name and order only. A difference in their other fields isn't noticed here.
 */
const toldBy = (training: Training | undefined) => ({
  days: training?.preferredTrainingDays,
  moves: weekMoves(training?.trainingHistory),
  today: training?.todayTraining,
  sessions: training?.program?.sessions.map(({ title, completion, exercises }) => [
    title,
    completion.state,
    exercises.map(({ name }) => name).join(),
  ]),
});

beforeEach(() => {
  // What goes wrong on the way is told there.
  jest.spyOn(console, 'warn').mockImplementation();
  jest.spyOn(console, 'error').mockImplementation();
});

test.each(Array.from({ length: SEQUENCES }, (_, place) => FIRST + place))('sequence %i', async (seed) => {
  const random = seeded(seed * 7919);
  // Five draws are thrown away before the first choice. Another number of them would turn each
  // seed into another sequence.
  for (let turn = 0; turn < 5; turn += 1) random();
  const below = (count: number) => Math.floor(random() * count);
  // An empty list gives undefined in spite of the cast, which is why `remove` checks its row.
  const pick = <One,>(list: readonly One[]) => list[below(list.length)] as One;
  // Days are taken out until `count` are left, so none comes twice and they keep the order of
  // `WEEKDAYS`.
  const someDays = (count: number): TraineeWeekday[] => {
    const days = [...WEEKDAYS];
    while (days.length > count) days.splice(below(days.length), 1);
    return days;
  };
  const trainee = traineeWith('trained');
  // `restart` replaces both variables. The steps read them when they run and so reach the app that
  // is open then.
  let app = await openApp(trainee);
  let hands = await takeInHand(app);
  await pass(2000);
  const story: string[] = [];
  let nights = 0;

  // A step is drawn by its place among these names, so adding or moving one changes what the seeds
  // play.
  const steps: Record<string, () => unknown> = {
    skip: () => hands.current.change({ kind: 'skip', sessionIndex: below(3) }),
    unskip: () => hands.current.change({ kind: 'unskip', sessionIndex: below(3) }),
    move: () => hands.current.change({ kind: 'move', sessionIndex: below(3), toDay: pick(WEEKDAYS) }),
    unmove: () => hands.current.change({ kind: 'unmove', sessionIndex: below(3), back: null }),
    remove() {
      const { training, edit } = hands.current;
      const [session] = training?.program?.sessions ?? [];
      const rows = session ? workingRows(session) : [];
      const row = pick(rows);
      if (!session || !row) return;
      // The place counts within all exercises of the session, though the row was picked from the
      // working rows alone.
      const index = session.exercises.indexOf(row);
      edit.save({ kind: 'remove', line: { name: row.name, prepKind: null, index } }, session).catch(() => {});
    },
    reorder() {
      const { training, edit } = hands.current;
      const [session] = training?.program?.sessions ?? [];
      if (!session) return;
      // Each index is looked up before the lines are turned round, so it still names the place
      // where the exercise stood.
      const lines = workingRows(session).map((row) => ({
        name: row.name,
        prepKind: null,
        index: session.exercises.indexOf(row),
      }));
      edit.save({ kind: 'reorder', lines: lines.reverse() }, session).catch(() => {});
    },
    // Asks for 2, 3 or 4 sessions a week, for the programme that is held at this moment.
    rebuild: () =>
      hands.current
        .rebuild({
          wishes: { sessionsPerWeek: 2 + below(3) },
          planId: hands.current.training?.program?.id,
        })
        .catch(() => {}),
    build() {
      hands.current.builder.build(pick(['built', 'planEdit']));
    },
    addDay() {
      const { builder } = hands.current;
      const { flow } = builder.state.get();
      // With no draft open for editing, this step starts one and adds no day.
      if (flow.phase !== 'editing') return builder.build(pick(['built', 'planEdit']));
      const { candidates, draft } = flow.open.view;
      const sessionIndex = draft.sessions.length;
      // The new session goes to the end, so its index is the number there are: with 3 sessions it
      // gets 3, and 4 days are drawn below. A draft of 6 sessions is left as it is.
      if (sessionIndex > 5) return;
      builder.write([
        { kind: 'addSession', rawTitle: `יום ${sessionIndex}` },
        { kind: 'addLine', sessionIndex, candidateIndex: pick(candidates).index },
      ]);
      // The old days are taken out of the place and drawn anew, one for each session with the
      // added one. The rest of the place stays.
      const { trainingDays: _, ...place } = builder.state.get().place;
      builder.setPlace({ ...place, trainingDays: someDays(sessionIndex + 1) });
    },
    confirm: () => hands.current.builder.confirm(),
    leave: () => hands.current.builder.leave(),
    // Goes straight to the API, past the hooks, so nothing in the app announces the change.
    async elsewhere() {
      const { api } = app.session();
      const preferredDays = someDays(3);
      await api.kyc.answers
        .save({ step: 't02', answers: { sessionsPerWeek: 3, preferredDays } })
        .catch(() => {});
    },
    async draftElsewhere() {
      const { api } = app.session();
      await api.programImport.start({ sourceKind: 'manual', authority: 'unknown' }).catch(() => {});
    },
    async restart() {
      // Mended before the app starts again, as `takeInHand` waits for it to arrive.
      mend();
      app = await app.restart();
      hands = await takeInHand(app);
    },
    night() {
      turnClock(DAY_MS);
      nights += 1;
      dayClock.watch(0, 0)();
    },
  };
  try {
    for (let step = 0; step < STEPS; step += 1) {
      // In about six steps of ten something is set to go wrong first, with `every` and `times`
      // each drawn from 1 to 3.
      if (random() < 0.6) {
        const effect = pick(FAILURES);
        spoil({ effect, every: 1 + below(3), times: 1 + below(3) });
        story.push(JSON.stringify(effect));
      }
      const name = pick(Object.keys(steps));
      story.push(name);
      await act(async () => {
        const done = Promise.resolve(steps[name]?.()).catch(() => {});
        // Only these two are waited for, since the steps after them need the new app or the new
        // day. The others may still be under way when the next step comes.
        if (name === 'restart' || name === 'night') await done;
      });
      await pass(pick([20, 400, 9000, 40_000]));
    }
    mend();
    // React Query tells its listeners only of a change, so the line has to go off before coming
    // back can set paused work going.
    onlineManager.setOnline(false);
    onlineManager.setOnline(true);
    await pass(200_000);
    // A draft that is still open would keep the days it has lent, and the last check expects none.
    if (hands.current.builder.state.get().flow.phase !== 'idle')
      await act(() => hands.current.builder.leave());
    await pass(60_000);
    await act(() => app.queryClient.refetchQueries({ queryKey: queryKeys.trainingRoot }));

    const there = await app.session().api.training.current({});
    // The story stands on both sides: it can't cause a mismatch, but is printed with one and shows
    // how it came about.
    expect([story, toldBy(hands.current.training)]).toEqual([story, toldBy(there)]);
    const days = sessionWeekdays(
      there.program?.sessions.length ?? 0,
      there.preferredTrainingDays,
      weekMoves(there.trainingHistory),
    );
    // Today and the week name the same session.
    const { todayTraining, localDate } = there;
    if (todayTraining?.state === 'planned') {
      // Noon in UTC keeps the date as it is written, whatever the zone of the machine. `getUTCDay`
      // counts from Sunday as 0, and `WEEKDAYS` is read in that order.
      const today = WEEKDAYS[new Date(`${localDate}T12:00:00Z`).getUTCDay()];
      // A planned session without an index looks at -1, finds no day and fails.
      expect([story, days[todayTraining.sessionIndex ?? -1]]).toEqual([story, today]);
    }
    // No draft has left its days behind.
    expect([story, await deviceRecord('lentDays').read()]).toEqual([story, null]);
  } finally {
    // Turned back even if a check has failed: after 3 nights the next sequence would otherwise
    // begin 3 days ahead.
    turnClock(-DAY_MS * nights);
  }
});
