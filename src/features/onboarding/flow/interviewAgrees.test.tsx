/*
 * Plays a whole interview with random answers, steps back, restarts and broken requests, and then
 * compares what the service holds with what the phone shows. The first loop mixes such deeds, and
 * the second only answers, on a mended line, until the flow leaves onboarding. Trainee, app and
 * page are shared by the helpers, and a restart replaces the app and the page but keeps the
 * trainee.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { IntakeAnswers } from '@/domain/intake/intakeAnswers';
import { intakeSaveInput } from '@/domain/intake/intakeAnswers';
import { type OnboardingStepId, STEP, STEP_IDS } from '@/domain/intake/steps';
import { moment, pass } from '@/testing/pass';
import { seeded } from '@/testing/seeded';
import { mend, type OpenedApp, openApp, spoil, traineeWith } from '@/testing/trainee';
import { useOnboardingFlow } from './useOnboardingFlow';

/**
 * Where the flow has sent the trainee, null while the interview lasts; both loops stop once it is
 * set. The names begin with `mock` because Jest lifts `jest.mock` above them and lets its factory
 * use only outer variables named so.
 */
const mockLeft = { to: null as string | null };
const mockRouter = {
  replace: (to: string) => {
    mockLeft.to = to;
  },
  back: () => {},
  canGoBack: () => false,
  setParams: () => {},
};
jest.mock('expo-router', () => ({ useRouter: () => mockRouter, useIsFocused: () => true }));
jest.mock('@/platform/browser', () => ({ openExternalLink: async () => {} }));

const DEEDS = 30;

beforeEach(() => {
  mockLeft.to = null;
  // What goes wrong on the way is told there.
  for (const way of ['warn', 'error'] as const) jest.spyOn(console, way).mockImplementation();
});

test.each([1, 2, 3])(
  'the interview ends with what was answered last, whatever happens to line and phone (%i)',
  async (seed) => {
    // The same seed gives the same run, so a failure can be repeated. That holds only while each
    // choice is drawn through `random`.
    const random = seeded(seed);
    // Takes the place by rounding down: with three choices, a draw of 0.6 gives 1.8 and so the
    // second one.
    const oneOf = <Choice,>(...choices: Choice[]) => choices[Math.floor(random() * choices.length)] as Choice;
    const trainee = traineeWith('intakeOpen');
    Object.assign(trainee.account, { kycStep: 'consent', displayName: null, sex: null });
    trainee.answers = {};

    const take = async ({ wrapper }: OpenedApp) => {
      const page = await renderHook(() => useOnboardingFlow(undefined, () => () => {}), { wrapper });
      await moment();
      return page;
    };
    // Both are replaced by `restart`, so the page has to be read through `flow()` each time and
    // not kept.
    let app = await openApp(trainee);
    let page = await take(app);
    const flow = () => page.result.current;

    // Values are drawn anew at each visit, so a step reached again after going back may get
    // another answer, and the last one has to win. `strength` stays true so that the goals are
    // never empty. Steps that aren't listed take no intake.
    const intakeOf: Partial<Record<OnboardingStepId, () => Partial<IntakeAnswers>>> = {
      [STEP.goals]: () => ({
        goals: { fat_loss: oneOf(true, false), strength: true, fitness: oneOf(true, false), energy: false },
      }),
      [STEP.body]: () => ({
        stats: { weight: oneOf('70', '82.5'), height: '175', age: '30' },
        activityLevel: 'moderate',
      }),
      [STEP.targetWeight]: () => ({ pace: oneOf('gentle', 'standard') }),
      [STEP.safety]: () => ({ safety: oneOf('none', 'medical') }),
      [STEP.training]: () => ({
        equipment: [oneOf('gym', 'bands')],
        trainingLevel: 'beginner',
        trainingBackground: 'none',
        sessionLength: oneOf('30', '45'),
      }),
      [STEP.week]: () => ({ sessionsPerWeek: oneOf(2, 3) }),
      [STEP.nutrition]: () => ({ mealsPerDay: oneOf(3, 5), exclusions: oneOf([], ['nut_allergy']) }),
    };
    async function answer() {
      const { stepId, programBuild, awaitsAnswers } = flow();
      // The reveal waits for `finish`, so it is ended here instead of by the button.
      if (programBuild.state.phase === 'revealing') return act(() => flow().programBuild.finish());
      await act(() => {
        if (awaitsAnswers) return;
        const intake = intakeOf[stepId]?.();
        if (intake) flow().updateIntake(intake);
        if (stepId === STEP.consent) {
          flow().setAckAge(true);
          flow().setAckBoundary(true);
        }
        if (stepId === STEP.name) {
          flow().setName(oneOf('נועה', 'דנה'));
          flow().setSex('f');
        }
      });
      // Reads the flow again, since the answers above have rendered a new handler. The press isn't
      // awaited, because what it starts may need the clock to move on first.
      if (!flow().primaryDisabled) await act(() => void flow().onPrimaryPress());
    }
    // This trainee's road begins at the consent, so there is no going back from it.
    const back = () => act(() => (flow().stepId === STEP.consent ? undefined : flow().goBack()));
    async function restart() {
      await app.kill();
      // What was under way has arrived by then, or never will.
      await pass(30_000);
      app = await app.restart();
      // Nobody gets past the start without a line.
      mend();
      await app.arrive();
      // Then the app opens instead.
      if (trainee.account.kycStep === 'complete') mockLeft.to = '/(tabs)';
      page = await take(app);
    }
    /** On another phone the interview is begun anew. */
    function beginElsewhere() {
      // A finished interview is left alone; only one still under way is set back.
      if (trainee.account.kycStep !== 'complete') trainee.account.kycStep = 'b01';
    }
    const lose = (effect: Parameters<typeof spoil>[0]['effect']) => () => spoil({ effect, times: 2 });
    // Seven of the fifteen doings answer, so the interview moves forward on the whole in spite of
    // the rest.
    const doings = [
      ...[answer, answer, answer, answer, answer, answer, answer, back, restart, mend, beginElsewhere],
      lose({ kind: 'loseAnswer' }),
      lose({ kind: 'drop' }),
      lose({ kind: 'fail', status: 503, code: 'HTTP_503' }),
      lose({ kind: 'delay', ms: 20_000 }),
    ];

    for (let deed = 0; deed < DEEDS && !mockLeft.to; deed += 1) {
      await oneOf(...doings)();
      // After a short pause the next deed can meet a request still under way; after a long one it
      // has mostly been settled.
      await pass(oneOf(100, 1000, 20_000));
    }
    mend();
    for (let deed = 0; deed < 40 && !mockLeft.to; deed += 1) {
      await answer();
      await pass(20_000);
    }
    expect([mockLeft.to, flow().error]).toEqual(['/(tabs)', null]);
    // Gives late requests time to arrive before both sides are compared.
    await pass(120_000);
    const { answers, account } = trainee;
    // A step with nothing to save becomes an empty list and drops out. The comparison below
    // therefore fails on an answer the service lacks as well as on one it has too many.
    const told = STEP_IDS.flatMap((step) => intakeSaveInput(step, flow().intake) ?? []);
    expect(answers).toEqual(Object.fromEntries(told.map((one) => [one.step, one.answers])));
    expect(account).toMatchObject({ kycStep: 'complete', displayName: flow().name });
  },
);
