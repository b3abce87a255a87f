/*
 * Puts the onboarding flow and the missing details through testEveryFailure, one entry for each
 * thing that has to be saved. An entry gives the hook to mount, when it is ready, the press that
 * saves, and how to read from the simulated trainee what was held. Presses are async and outlive
 * many renders, so they work on the object from useLatest, whose page is replaced after each
 * render. They end by telling whether the page showed no error.
 */
import { useEffect, useState } from 'react';
import { type OnboardingStepId, STEP } from '@/domain/intake/steps';
import { testEveryFailure } from '@/testing/everyFailure';
import type { Trainee } from '../../../service/trainee';
import { useOnboardingFlow } from './flow/useOnboardingFlow';
import { useMissingDetails } from './missingDetails/useMissingDetails';

/**
 * Navigation does nothing, so the hook stays mounted and its state can still be read after it has
 * tried to leave.
 */
const mockStay = () => {};
const mockRouter = {
  replace: mockStay,
  back: mockStay,
  dismissTo: mockStay,
  setParams: mockStay,
  canGoBack: () => true,
};
// Jest lifts this call above the imports and lets its factory use outer variables only if their
// names start with mock. The router is read when the hook is called, by which time it exists.
jest.mock('expo-router', () => ({ useRouter: () => mockRouter, useIsFocused: () => true }));
jest.mock('@/platform/browser', () => ({ openExternalLink: async () => {} }));

/** The page as it stands, also while a press is under way. */
function useLatest<Page>(page: Page) {
  // The state is created once and never set, so all renders share one object and a press that
  // holds it sees every later page.
  const [latest] = useState({ page });
  // Without a dependency list the effect runs after each render.
  useEffect(() => {
    latest.page = page;
  });
  return latest;
}
type Latest<Page> = ReturnType<typeof useLatest<Page>>;
type Flow = ReturnType<typeof useOnboardingFlow>;

const aMoment = () => new Promise((goOn) => setTimeout(goOn, 50));
async function until(isSo: () => boolean) {
  // Looks again every 50 ms and has no limit of its own.
  while (!isSo()) await aMoment();
}

/** Answers one page of the flow, and waits until it is left or says what went wrong. */
const answerOn = (step: OnboardingStepId, answer: (flow: Flow) => void) => async (shown: Latest<Flow>) => {
  shown.page.jumpToStep(step);
  // The jump takes a render to show, and a save under way has to end before the page is answered.
  await until(() => shown.page.stepId === step && !shown.page.busy);
  answer(shown.page);
  // The press handler closes over the answers of its render. Pressing at once would send the page
  // as it was before the answer.
  await aMoment();
  shown.page.onPrimaryPress();
  // A save that worked leaves the step and one that failed sets an error, so either ends the wait.
  await until(() => shown.page.stepId !== step || shown.page.error !== null);
  return shown.page.error === null;
};

const useFlow = () => useLatest(useOnboardingFlow(STEP.summary, () => () => {}));
const row = {
  seeds: ['intakeOpen' as const],
  useHands: useFlow,
  isReady: ({ page }: Latest<Flow>) => page.awaitsAnswers === null,
  isForgotten: true,
};

testEveryFailure('the consent', {
  ...row,
  procedure: 'consent.save',
  press: answerOn(STEP.consent, (flow) => flow.setWhatsappOptIn(true)),
  held: ({ account }) => account.consent.whatsappOptIn,
  done: true,
});

testEveryFailure('a first name', {
  ...row,
  procedure: 'profile.save',
  press: answerOn(STEP.name, (flow) => flow.setName('ליאור')),
  held: ({ account }) => account.displayName,
  done: 'ליאור',
});

async function endInterview(shown: Latest<Flow>) {
  shown.page.onPrimaryPress();
  await aMoment();
  // The build may end well or badly. What matters is that it is no longer running before finish is
  // called.
  await until(() => shown.page.programBuild.state.phase !== 'building' && !shown.page.busy);
  shown.page.programBuild.finish();
  await until(() => shown.page.programBuild.state.phase === 'idle');
  return shown.page.error === null;
}

testEveryFailure('the first programme', {
  ...row,
  seeds: ['noProgram'],
  press: endInterview,
  held: ({ training }) => training.plan !== null,
  done: true,
});

/**
 * Puts the account at the handoff with messages allowed. Once there is a receipt it changes
 * nothing, so a repeated press doesn't undo what the first one reached.
 */
const waitForCoach = ({ account, handoff }: Trainee) => {
  if (handoff.receipt) return;
  account.kycStep = 'handoff';
  account.consent.whatsappOptIn = true;
};
testEveryFailure("the coach's first message", {
  ...row,
  seeds: ['joined'],
  procedure: 'handoff.request',
  press(shown, trainee) {
    waitForCoach(trainee);
    return endInterview(shown);
  },
  held: ({ handoff }) => handoff.receipt?.attemptCount,
  done: 1,
});

testEveryFailure('a missing detail', {
  procedure: 'kyc.answers.save',
  seeds: ['unexplainedInjury'],
  // Only the safety step is asked for, so a single save finishes the whole flow.
  useHands: () => useLatest(useMissingDetails(STEP.safety)),
  isReady: ({ page }) => !page.isLoading,
  async press(shown) {
    shown.page.updateIntake({ injury: { regions: ['knee'], avoid: [] } });
    await aMoment();
    shown.page.onPrimary();
    // stepId turns null once the only step is behind, which is the sign of success here.
    await until(() => shown.page.stepId === null || shown.page.saveFailed);
    return !shown.page.saveFailed;
  },
  held: ({ answers }) => answers.b05?.injury,
  done: { regions: ['knee'], avoid: [] },
  isForgotten: true,
});
