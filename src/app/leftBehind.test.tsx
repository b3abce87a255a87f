import { act, renderHook } from '@testing-library/react-native';
import { usePlanEdit } from '@/domain/program/edit/usePlanEdit';
import { useTraining } from '@/domain/program/useTraining';
import { useProgress } from '@/domain/progress/useProgress';
import { useProgressWrites } from '@/domain/progress/useProgressWrites';
import { useWater } from '@/domain/today/water/useWater';
import { useLiveWorkout } from '@/domain/workout/cache/liveWorkout';
import { endWorkout } from '@/domain/workout/flow/endWorkout';
import { startTodaysWorkout } from '@/domain/workout/flow/startToday';
import { curl } from '@/testing/curl';
import { pass } from '@/testing/pass';
import { seeded } from '@/testing/seeded';
import { mend, type OpenedApp, openApp, spoil, traineeWith } from '@/testing/trainee';
import type { Effect } from '../../service/switches';

// What was done is there in the end, once and in its order, wherever the app was closed over it and whatever the line does.

const SEQUENCES = Number(process.env.SEQUENCES ?? 8);
const STEPS = 14;
/** By then the app has sent again by itself whatever it would. */
const SETTLED_MS = 700_000;

const TROUBLE: Effect[] = [
  { kind: 'loseAnswer' },
  { kind: 'drop' },
  { kind: 'silence' },
  { kind: 'fail', status: 503, code: 'HTTP_503' },
];

async function takeInHand(app: OpenedApp) {
  const { result } = await renderHook(
    () => {
      const { program } = useTraining().data ?? {};
      const sessions = program?.sessions ?? [];
      return {
        program,
        session: sessions[0],
        edit: usePlanEdit({ sessions, sessionIndex: 0 }),
        progress: useProgress(30).data,
        water: useWater(),
        workout: useLiveWorkout(),
        ...useProgressWrites(),
      };
    },
    { wrapper: app.wrapper },
  );
  await pass(2000);
  return result;
}

async function liveThrough(seed: number) {
  const random = seeded(seed);
  const pick = <One,>(list: readonly One[]) => list[Math.floor(random() * list.length)] as One;
  const trainee = traineeWith('trained');
  let app = await openApp(trainee);
  let hands = await takeInHand(app);
  const story: string[] = [];

  /** What was told as failed, and may have happened. */
  const unsure = new Set<string>();
  const drunk: number[] = [];
  let weight: number | undefined;
  let curls = false;

  async function press(name: string, write: () => Promise<unknown>): Promise<void> {
    unsure.delete(name);
    story.push(`press ${name}`);
    const outcome = write().then(
      (answer) => answer !== false,
      () => false,
    );
    await act(
      () =>
        void outcome.then((isTold) => {
          story.push(`${name}: ${isTold}`);
          if (!isTold) unsure.add(name);
        }),
    );
  }
  const weigh = (valueKg: number) => press('weight', () => hands.current.logWeight({ valueKg }));
  async function setCurls(): Promise<void> {
    const { session, edit } = hands.current;
    if (!session) return;
    const index = session.exercises.findIndex(({ name }) => name === curl.nameHe);
    if (index >= 0 === curls) return;
    const line = { name: curl.nameHe, prepKind: null, index };
    await press('curls', () =>
      edit.save(curls ? { kind: 'add', exercise: curl } : { kind: 'remove', line }, session),
    );
  }
  async function stopWorkout(): Promise<void> {
    const { workout } = hands.current;
    const running = workout.shown.get()?.session;
    if (running) await act(() => endWorkout(workout, { sessionId: running.id, effortRating: null }));
  }

  /** A page that couldn't be read waits for somebody who comes back to it. */
  const readAnew = () => act(() => app.queryClient.refetchQueries());

  const steps: Record<string, (step: number) => unknown> = {
    weigh(step) {
      weight = 50 + step;
      return weigh(weight);
    },
    drink(step) {
      const amount = 200 + step;
      drunk.push(amount);
      return press(`${amount} ml`, () => hands.current.water.addWater(amount));
    },
    curls() {
      if (!hands.current.session || unsure.has('curls')) return;
      curls = !curls;
      return setCurls();
    },
    async train() {
      const { program, session, workout } = hands.current;
      if (workout.shown.get()?.session) return stopWorkout();
      mend();
      if (program && session) {
        await act(() =>
          startTodaysWorkout({
            queryClient: app.queryClient,
            program,
            target: session,
            writes: workout.writes,
          }).catch(() => {}),
        );
      }
    },
    /** Without a line nobody gets as far as to a page. */
    async close(step) {
      app = await app.restart();
      mend();
      await app.arrive();
      if (random() < 0.5) steps.trouble?.(step);
      hands = await takeInHand(app);
    },
    async closeOver(step) {
      steps.trouble?.(step);
      const name = pick(['weigh', 'drink', 'curls']);
      story.push(name);
      await steps[name]?.(step);
      await pass(50);
      await steps.close?.(step);
    },
    trouble() {
      mend();
      const effect = pick(TROUBLE);
      story.push(JSON.stringify(effect));
      spoil({ effect, times: pick([1, 3, undefined]) });
    },
    mend,
  };
  for (let step = 0; step < STEPS; step += 1) {
    const name = pick([...Object.keys(steps), 'closeOver', 'closeOver', 'closeOver']);
    story.push(`${step} ${name}`);
    await steps[name]?.(step);
    const ms = pick([20, 400, 9000, 50_000]);
    story.push(`${ms} ms`);
    await pass(ms);
  }
  mend();
  await stopWorkout();
  await pass(SETTLED_MS);
  await readAnew();
  // Whoever hears that it failed steps on the scales once more.
  if (unsure.has('weight') && weight) {
    weight += 0.5;
    await weigh(weight);
  }
  if (unsure.has('curls')) await setCurls();
  await pass(SETTLED_MS);

  await readAnew();
  const wrong: unknown[] = [];
  const held = trainee.weighIns.map(({ valueKg }) => valueKg);
  if (weight && (held.at(-1) !== weight || held.filter((one) => one === weight).length > 1))
    wrong.push({ weight, held });
  for (const amount of drunk) {
    const times = trainee.water.filter(({ amountMl }) => amountMl === amount).length;
    if (times !== 1 && !(times === 0 && unsure.has(`${amount} ml`))) wrong.push({ amount, times });
  }
  const has = trainee.training.plan?.program.sessions[0]?.exercises.some(({ name }) => name === curl.nameHe);
  if (has !== curls) wrong.push({ curls, has });
  const shown = hands.current.progress?.weight.at(-1)?.value;
  if (weight && shown !== weight) wrong.push({ weight, shown });
  return wrong.length > 0 ? { seed, wrong, story: story.join(' · ') } : null;
}

test.each(Array.from({ length: SEQUENCES }, (_, life) => Number(process.env.FIRST ?? 1) + life))(
  'what an app was closed over arrives, in life %d',
  async (life) => {
    jest.spyOn(console, 'warn').mockImplementation();
    jest.spyOn(console, 'error').mockImplementation();
    expect(await liveThrough(life * 7919)).toBeNull();
  },
);
