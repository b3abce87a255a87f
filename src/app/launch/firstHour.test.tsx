/*
 * Takes a new trainee through onboarding over a line that chance keeps breaking, then checks that
 * the service holds the answers they saw on the summary. `App` chooses between flow and tabs with
 * the resolver from `launchStage` and leaves the outcome in `seen`, which the test's loop reads
 * back, the flow by way of `page()`. Each turn may upset the line, restart the app or go back,
 * then tries one step forward and lets time pass.
 */
import { act, render } from '@testing-library/react-native';
import { useEffect } from 'react';
import {
  type IntakeAnswers,
  intakeAnswersFromSaved,
  MEALS_PER_DAY_SUGGESTION,
} from '@/domain/intake/intakeAnswers';
import { useIntakeOver } from '@/domain/intake/intakeOver';
import { type OnboardingStepId, STEP } from '@/domain/intake/steps';
import { useOnboardingFlow } from '@/features/onboarding/flow/useOnboardingFlow';
import { useBootstrap } from '@/session/query/useBootstrap';
import { useSession } from '@/session/useSession';
import { pass } from '@/testing/pass';
import { seeded } from '@/testing/seeded';
import { CODE, mend, openApp, spoil, unknownPhone } from '@/testing/trainee';
import type { Effect } from '../../../service/switches';
import { traineeOf } from '../../../service/trainees';
import { resolveAuthedRoute } from './launchStage';
import { holdOnboardingExit, useOnboardingExitHeld } from './onboardingHold';

/**
 * Jest lifts `jest.mock` above these lines and lets its factory name outer variables only if they
 * begin with `mock`. One router object serves each render, so effects that depend on it don't run
 * again.
 */
const mockStay = () => {};
const mockRouter = { replace: mockStay, back: mockStay, setParams: mockStay, canGoBack: () => false };
jest.mock('expo-router', () => ({ useRouter: () => mockRouter, useIsFocused: () => true }));
jest.mock('@/platform/browser', () => ({ openExternalLink: async () => {} }));

type Flow = ReturnType<typeof useOnboardingFlow>;

/** What the trainee sees: the flow, until the app's tabs are open. */
const seen: { flow: Flow | null; tabs: boolean } = { flow: null, tabs: false };
function page(): Flow {
  if (!seen.flow) throw new Error('no page is open');
  return seen.flow;
}

function Onboarding() {
  const flow = useOnboardingFlow(STEP.phone, holdOnboardingExit);
  // No dependency list: after each render the test must find the newest flow, or it would press
  // buttons of a page that is gone.
  useEffect(() => {
    seen.flow = flow;
  });
  return null;
}

function App() {
  useBootstrap();
  const route = resolveAuthedRoute(useSession().state, useIntakeOver(), useOnboardingExitHeld());
  useEffect(() => {
    seen.tabs = route === 'tabs';
  });
  // While the account loads, the page that asked for it stays.
  return route === 'tabs' ? null : <Onboarding />;
}

const EFFECTS: Effect[] = [
  { kind: 'drop' },
  { kind: 'loseAnswer' },
  { kind: 'silence' },
  { kind: 'delay', ms: 3000 },
  { kind: 'delay', ms: 20_000 },
  { kind: 'fail', status: 503, code: 'HTTP_503' },
];

test.each([1, 2, 3, 4, 5, 6])(
  'somebody new arrives with all their answers over a bad line (%i)',
  async (seed) => {
    jest.spyOn(console, 'warn').mockImplementation();
    jest.spyOn(console, 'error').mockImplementation();
    const random = seeded(seed * 7919);
    const pick = <One,>(...list: One[]) => list[Math.floor(random() * list.length)] as One;
    const nationalNumber = unknownPhone();
    let phone = '';
    let summary: IntakeAnswers | null = null;

    // A function, so that a trainee who goes back and comes again may answer differently; what
    // counts is the intake at the last press on the summary.
    const goals = () => ({
      fat_loss: pick(true, false),
      strength: pick(true, false),
      fitness: true,
      energy: false,
    });
    const stats = () => ({ weight: pick('62', '75', '88'), height: '175', age: '30' });
    const answers: Partial<Record<OnboardingStepId, (flow: Flow) => void>> = {
      [STEP.phone]: (flow) => flow.setPhone({ country: 'IL', nationalNumber }),
      [STEP.consent](flow) {
        flow.setAckAge(true);
        flow.setAckBoundary(true);
      },
      [STEP.goals]: (flow) => flow.updateIntake({ goals: goals() }),
      [STEP.name](flow) {
        flow.setName(pick('נועה', 'דנה'));
        flow.setSex('f');
        flow.setAddress('female');
      },
      [STEP.body]: (flow) => flow.updateIntake({ stats: stats(), activityLevel: 'moderate' }),
      [STEP.targetWeight]: (flow) => flow.updateIntake({ pace: pick('gentle', 'standard') }),
      [STEP.safety]: (flow) => flow.updateIntake({ safety: 'none' }),
      [STEP.training]: (flow) =>
        flow.updateIntake({
          equipment: ['gym'],
          trainingLevel: 'beginner',
          trainingBackground: 'none',
          sessionLength: pick('30', '45'),
        }),
      [STEP.nutrition]: (flow) => flow.updateIntake({ customFoods: [pick('טופו', 'טחינה')] }),
    };

    // One deed a turn. A fifth of the time a wrong code goes in; otherwise the right one is typed,
    // and only a later turn, finding it in place, submits it. After an error a new code is asked
    // for once the countdown is at 0; until then the same one is pressed again.
    async function typeCode({ code, error, resendSeconds, resendCode, setCode, onPrimaryPress }: Flow) {
      if (random() < 0.2) setCode('000000');
      else if (code !== CODE) setCode(CODE);
      else if (error && resendSeconds === 0) await resendCode();
      else onPrimaryPress();
    }
    async function goOn(): Promise<void> {
      const { stepId, busy, awaitsAnswers, programBuild, leaveConfirmOpen, cancelLeave } = page();
      if (leaveConfirmOpen) await act(cancelLeave);
      if (programBuild.state.phase === 'revealing') return act(programBuild.finish);
      if (busy || awaitsAnswers) return;
      // Not awaited: a resend that gets no answer would hold up the loop, and time passes only
      // further on in that loop.
      if (stepId === STEP.code) return act(() => void typeCode(page()));
      await act(() => answers[stepId]?.(page()));
      // Read anew, since the answer just given has drawn the page again and the values taken at
      // the top are from before it.
      if (page().primaryDisabled) return;
      if (stepId === STEP.phone) phone = page().phoneE164;
      if (stepId === STEP.summary) summary = page().intake;
      await act(() => page().onPrimaryPress());
    }

    let app = await openApp();
    const open = () => render(<App />, { wrapper: app.wrapper });
    await open();
    // Sixty turns of trouble, then the line is mended for good and `chance` is 1, so only steps
    // forward remain. Before that 0.05 mends, 0.2 spoils, 0.32 restarts, 0.4 goes back unless at
    // the phone step, and from 0.45 on nothing is upset.
    for (let deed = 0; !seen.tabs && deed < 300; deed += 1) {
      const chance = deed < 60 ? random() : 1;
      if (deed === 60 || chance < 0.1) mend();
      else if (chance < 0.3) spoil({ effect: pick(...EFFECTS), every: pick(1, 2, 3), times: 3 });
      else if (chance < 0.35) {
        mend();
        app = await app.restart();
        await open();
      } else if (chance < 0.45 && page().stepId !== STEP.phone) await act(() => page().goBack());
      if (!seen.tabs) await goOn();
      await pass(pick(300, 1000, 15_000));
    }
    expect(seen.tabs).toBe(true);
    mend();
    await pass(90_000);
    // The tabs may open before the last save arrives, hence the long wait above. The cast is
    // needed because TypeScript doesn't see that `goOn` assigns `summary` and takes it for null.
    // No step here answers `mealsPerDay`, so the suggestion is expected.
    expect(intakeAnswersFromSaved(traineeOf(phone).answers)).toEqual({
      ...(summary as object | null),
      mealsPerDay: MEALS_PER_DAY_SUGGESTION,
    });
  },
);
