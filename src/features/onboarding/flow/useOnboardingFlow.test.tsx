/*
 * Runs the onboarding hook in an opened app, with a trainee whose record the tests prepare, change
 * and read. Actions go through the hook as a page would call them, and results are checked both in
 * what the hook shows and in what the record holds. spoil delays, drops or refuses calls to the
 * service until mend, which lets the tests follow answers that arrive late, twice or not at all.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { TraineeKycAnswers } from '@/contracts/intake/kyc';
import type { TraineeKycState } from '@/contracts/intake/steps';
import { useIntakeOver } from '@/domain/intake/intakeOver';
import { type OnboardingStepId, STEP } from '@/domain/intake/steps';
import { useKycAnswers } from '@/domain/intake/useKycAnswers';
import { useReopenIntake } from '@/domain/profile/useReopenIntake';
import { moment, pass } from '@/testing/pass';
import { CODE, mend, type OpenedApp, openApp, spoil, traineeWith, unknownPhone } from '@/testing/trainee';
import { seedTrainee } from '../../../../service/trainees';
import { useOnboardingFlow } from './useOnboardingFlow';

/**
 * Shared by the tests below, which recognise leaving by its replace calls: '/(tabs)' into the app,
 * '/' after signing out.
 */
const mockRouter = { replace: jest.fn(), back: jest.fn(), canGoBack: () => false, setParams: jest.fn() };
jest.mock('expo-router', () => ({ useRouter: () => mockRouter, useIsFocused: () => true }));
jest.mock('@/platform/browser', () => ({ openExternalLink: jest.fn(async () => {}) }));
// Clears the recorded calls but keeps the implementations. Without it, a replace from an earlier
// test would break the checks that none, or exactly one, was made.
afterEach(() => jest.clearAllMocks());

/** Somebody whose interview stands at this step, with no answer stored yet. */
function traineeAt(kycStep: TraineeKycState) {
  const trainee = traineeWith('intakeOpen');
  Object.assign(trainee.account, { kycStep, displayName: null, sex: null, addressGender: null });
  // Emptied so that an answer found later was stored by the flow or by the test itself.
  trainee.answers = {};
  return trainee;
}

/** Somebody who has answered everything, and waits for the first message. */
function traineeAtHandoff() {
  const trainee = traineeWith('noProgram');
  trainee.account.kycStep = 'handoff';
  trainee.account.consent.whatsappOptIn = true;
  // Tests about other outcomes overwrite the script or the consent before they open the flow.
  trainee.handoff.script = ['accepted'];
  return trainee;
}

const open = async (trainee?: ReturnType<typeof traineeAt>, step?: string) =>
  openFlow(await openApp(trainee), step);

/**
 * Separate from open, so that a test can read, reopen or restart within the same app before or
 * after the flow is mounted.
 */
async function openFlow(app: OpenedApp, step?: string) {
  let isHeld = false;
  // Mirrors the contract of the exit lock: calling it holds the exit, and calling what it returns
  // lets go.
  const holdExit = () => {
    isHeld = true;
    return () => {
      isHeld = false;
    };
  };
  const { result, unmount } = await renderHook(() => useOnboardingFlow(step, holdExit), {
    wrapper: app.wrapper,
  });
  // What is read at the start arrives.
  await moment();
  // Reads the latest render at each call. A copy kept in a variable would still show the state and
  // handlers of an older one.
  const flow = () => result.current;
  const stands = (at: OnboardingStepId) => waitFor(() => expect(flow().stepId).toBe(at));
  async function press(next?: OnboardingStepId) {
    // The step is compared with itself so that a failure also prints where the button was
    // disabled.
    expect([flow().stepId, flow().primaryDisabled]).toEqual([flow().stepId, false]);
    await act(() => flow().onPrimaryPress());
    // Left out where the press should stay on the page, or where the test waits for something
    // else.
    if (next) await stands(next);
  }
  return { app, isHeld: () => isHeld, flow, stands, press, unmount };
}

type Road = Awaited<ReturnType<typeof open>>;

async function consent({ flow, press, stands }: Road, disturb: () => void) {
  await act(() => flow().setPhone({ country: 'IL', nationalNumber: unknownPhone() }));
  await press(STEP.code);
  await act(() => flow().setCode(CODE));
  // No press is needed here: entering the full code leads on by itself.
  await stands(STEP.consent);
  // The disturbance starts after the sign-in, so it meets the consent and the interview but not
  // the phone and code pages.
  disturb();
  await act(() => {
    flow().setAckAge(true);
    flow().setAckBoundary(true);
  });
  await press('chapters');
  await press(STEP.goals);
}

async function interview({ flow, press }: Road) {
  await act(() =>
    flow().updateIntake({ goals: { fat_loss: true, strength: false, fitness: true, energy: false } }),
  );
  await press(STEP.name);
  await act(() => {
    // The spaces are deliberate: the service is later expected to hold the name without them.
    flow().setName(' נועה ');
    flow().setSex('f');
    flow().setAddress('female');
  });
  await press(STEP.body);
  const stats = { weight: '70', height: '175', age: '30' };
  await act(() => flow().updateIntake({ stats, activityLevel: 'moderate' }));
  await press(STEP.targetWeight);
  // Nobody has typed this: the page proposes 66.5 from the body data.
  await waitFor(() => expect(flow().intake.targetWeight).toBe('66.5'));
  // Leaves an unlikely 6 in a focused field. The first press stays on the page, the second goes
  // on, and 66.5 is what the record holds in the end.
  await act(() => flow().onFieldFocusChange(true));
  await act(() => flow().updateIntake({ targetWeight: '6', pace: 'gentle' }));
  await press(STEP.targetWeight);
  await press(STEP.safety);
  await act(() => flow().updateIntake({ safety: 'none' }));
  await press(STEP.training);
  await act(() =>
    flow().updateIntake({
      equipment: ['gym'],
      trainingLevel: 'beginner',
      trainingBackground: 'none',
      sessionLength: '45',
    }),
  );
  // Neither the week nor the nutrition page is touched. They are still stored with their defaults,
  // three sessions and no exclusions.
  await press(STEP.week);
  await press(STEP.nutrition);
  await press(STEP.summary);
}

test.each([
  ['a good connection', () => {}],
  ['one that loses every fourth answer', () => spoil({ effect: { kind: 'loseAnswer' }, every: 4 })],
  ['one that loses every third request', () => spoil({ effect: { kind: 'drop' }, every: 3 })],
  [
    'one that loses an answer which is waited for',
    () => spoil({ procedure: 'consent.save', effect: { kind: 'loseAnswer' }, times: 1 }),
  ],
])('from the phone number to the tabs over %s', async (_, disturb) => {
  const road = await open();
  await consent(road, disturb);
  // Stays neutral until the trainee has chosen how to be addressed.
  expect(road.flow().copyAddress).toBe('neutral');
  await interview(road);
  expect(road.flow().copyAddress).toBe('feminine');
  // The connection is good again before the last press, so the programme is built undisturbed.
  mend();
  await road.press();

  await waitFor(() => expect(road.flow().programBuild.state.phase).toBe('revealing'));
  // The exit is held while the programme is revealed, and released once finish has led to the
  // tabs.
  expect(road.isHeld()).toBe(true);
  const { api } = road.app.session();
  // Asks the service itself, because the hook would show the answers even if they had not been
  // stored.
  expect(await api.bootstrap()).toMatchObject({ displayName: 'נועה', sex: 'f', addressGender: 'feminine' });
  expect((await api.kyc.answers.get()).answers).toMatchObject({
    b01: { goals: { fat_loss: true, fitness: true } },
    b04: { targetWeightKg: 66.5, pace: 'gentle' },
    t02: { sessionsPerWeek: 3 },
    n01: { exclusions: [] },
  });
  await act(() => road.flow().programBuild.finish());
  await waitFor(() => expect(mockRouter.replace).toHaveBeenCalledWith('/(tabs)'));
  expect(road.isHeld()).toBe(false);
  expect(road.flow().error).toBeNull();
});

/**
 * Has no count, so requests are dropped until mend.
 */
const loseConnection = () => spoil({ effect: { kind: 'drop' } });

test('a lost connection keeps the answers, names what waits, and lets it all through when it returns', async () => {
  const trainee = traineeAt('b01');
  const { flow, press } = await open(trainee);
  loseConnection();
  await act(() =>
    flow().updateIntake({ goals: { fat_loss: false, strength: true, fitness: false, energy: false } }),
  );
  // The goals are sent in the background: the flow moves on and shows no error, although nothing
  // can arrive.
  await press(STEP.name);
  expect(flow().error).toBeNull();

  await act(() => {
    flow().setName('דן');
    flow().setSex('m');
    flow().setAddress('male');
  });
  // The name page is different: it waits for its save, and so stays and shows the failure.
  await press();
  await waitFor(() => expect(flow().error).toMatchObject({ title: 'השמירה לא הצליחה' }));
  await act(() => flow().dismissError());
  expect(flow().error).toBeNull();

  mend();
  // One press now brings both through, the name and the goals that had been waiting since the page
  // before.
  await press(STEP.body);
  expect(trainee).toMatchObject({
    answers: { b01: { goals: { strength: true } } },
    account: { displayName: 'דן' },
  });
});

test('no page is saved over answers of an earlier visit that could not be read yet', async () => {
  const trainee = traineeAt('n01');
  // The tofu and the allergy are what would be lost if the page were saved with its defaults.
  const n01 = {
    mealsPerDay: 5,
    removedFoods: [],
    customFoods: ['טופו'],
    exclusions: ['nut_allergy' as const],
    customExclusions: [],
  };
  trainee.answers = { n01 };
  spoil({ procedure: 'kyc.answers.get', effect: { kind: 'fail', status: 409, code: 'REFUSED' } });
  const { flow, press } = await open(trainee);
  // While the stored answers can't be read, the main button offers another try instead of saving
  // the page.
  expect(flow()).toMatchObject({ awaitsAnswers: { failed: true }, primaryLabel: 'לנסות שוב' });
  // Tries to read again, is refused again, and therefore neither moves on nor writes.
  await press(STEP.nutrition);
  expect(trainee.answers).toEqual({ n01 });

  mend();
  await press();
  await waitFor(() => expect(flow().awaitsAnswers).toBeNull());
  // Saves the page for real this time. The record is unchanged because the page was filled from it
  // first.
  await press(STEP.summary);
  await waitFor(() => expect(trainee.account.kycStep).toBe('summary'));
  expect(trainee.answers).toEqual({ n01 });
});

/**
 * A page without an allergy, as the starting point for tests in which one is added.
 */
const foods = { mealsPerDay: 5, removedFoods: [], customFoods: [], exclusions: [], customExclusions: [] };

test('whoever signs in after another number finds their own answers, and keeps their allergy', async () => {
  const { flow, press, stands } = await open();
  async function enter(n01: TraineeKycAnswers['n01']) {
    await act(() => flow().setPhone({ country: 'IL', nationalNumber: unknownPhone() }));
    // The trainee must exist under this number before the code is asked for, so the flow's own
    // form of the number is used.
    const trainee = seedTrainee(flow().phoneE164, ['intakeOpen']);
    trainee.account.kycStep = 'n01';
    trainee.answers = { ...trainee.answers, n01 };
    await press(STEP.code);
    await act(() => flow().setCode(CODE));
    // Returns without waiting for a step, because the first sign-in is followed by a delayed
    // bootstrap.
    return trainee;
  }
  spoil({ procedure: 'bootstrap', effect: { kind: 'delay', ms: 500 }, times: 1 });
  await enter({ ...foods, customFoods: ['טופו'] });
  // Makes sure that the first trainee's food has reached the flow; otherwise the check on the
  // second one would prove nothing.
  await waitFor(() => expect(flow().intake.customFoods).toEqual(['טופו']));
  await act(() => flow().goBack());
  await stands(STEP.phone);

  const n01 = { ...foods, exclusions: ['nut_allergy' as const] };
  const second = await enter(n01);
  await stands(STEP.nutrition);
  await press(STEP.summary);
  await waitFor(() => expect(second.account.kycStep).toBe('summary'));
  // Holds the allergy but no tofu: nothing of the first trainee has been written to the second.
  expect(second.answers.n01).toEqual(n01);
  // Going back to enter another number is not leaving.
  expect(mockRouter.replace).not.toHaveBeenCalled();
});

test('a code that is accepted after it was given up leads on, whatever becomes of the next try', async () => {
  const { flow, press, stands } = await open();
  await act(() => flow().setPhone({ country: 'IL', nationalNumber: unknownPhone() }));
  await press(STEP.code);
  // No count here, so the second try is delayed by 18 seconds too.
  spoil({ procedure: 'auth.verify', effect: { kind: 'delay', ms: 18_000 } });
  await act(() => flow().setCode(CODE));
  // The first try has been given up by now, though its answer is still to come.
  await pass(15_500);
  expect(flow().error).toMatchObject({ field: 'code' });
  await press();
  // At 19.5 seconds the first answer, due at 18, has arrived and leads on while the second try is
  // still open.
  await pass(4000);
  await stands(STEP.consent);
  expect(flow().busy).toBe(false);
  // Reaches 39.5 seconds, past the second answer due at about 33.5. It must bring neither an error
  // nor another step.
  await pass(20_000);
  expect(flow()).toMatchObject({ busy: false, error: null, stepId: STEP.consent });
});

// The columns are the case, the delayed procedure, its step and a setter. The setter gets true for
// the first value and false for the one that has to stand.
test.each<[string, string, OnboardingStepId, (flow: Road['flow'], first: boolean) => void]>([
  ['the coach’s messages', 'consent.save', STEP.consent, (flow, first) => flow().setWhatsappOptIn(first)],
  ['a name', 'profile.save', STEP.name, (flow, first) => flow().setName(first ? 'דן' : 'רון')],
  [
    'a name that was there before',
    'profile.save',
    STEP.name,
    (flow, first) => flow().setName(first ? 'דן' : 'רון'),
  ],
])(
  'what was changed about %s stands, though the first answer arrives last',
  async (what, procedure, step, set) => {
    const trainee = traineeWith('intakeOpen');
    // The second name then equals the one known at the start. If it were skipped as unchanged, the
    // late first name would stand.
    if (what.endsWith('before')) trainee.account.displayName = 'רון';
    const { flow, press, stands } = await open(trainee);
    await act(() => flow().jumpToStep(step));
    await stands(step);
    // Delays the first save alone. It is given up within 16 seconds and arrives at 25, after the
    // corrected value was sent.
    spoil({ procedure, effect: { kind: 'delay', ms: 25_000 }, times: 1 });
    await act(() => set(flow, true));
    await press();
    await pass(16_000);
    expect(flow().error).not.toBeNull();
    await act(() => set(flow, false));
    await press();
    // Long enough for the late save and whatever has to follow it.
    await pass(90_000);
    const { consent, displayName } = trainee.account;
    expect(step === STEP.name ? displayName : consent.whatsappOptIn).toBe(step === STEP.name ? 'רון' : false);
  },
);

test('an allergy that another phone has stored since the answers were read outlives the interview', async () => {
  const trainee = traineeAt('n01');
  trainee.answers = { n01: foods };
  const app = await openApp(trainee);
  // Puts the answers without the allergy into this app's cache, where the flow will find them.
  const { result } = await renderHook(() => useKycAnswers(), { wrapper: app.wrapper });
  await waitFor(() => expect(result.current.data?.answers).toEqual({ n01: foods }));

  const n01 = { ...foods, exclusions: ['nut_allergy' as const] };
  // Changes the record behind the app's back, as another phone would. A page saved from the cached
  // answers would erase the allergy.
  trainee.answers = { n01 };
  const { press } = await openFlow(app);
  await press(STEP.summary);
  await waitFor(() => expect(trainee.account.kycStep).toBe('summary'));
  expect(trainee.answers).toEqual({ n01 });
});

test('an interview that was begun anew on another phone goes on where it stands there', async () => {
  const trainee = traineeWith('intakeOpen');
  trainee.account.kycStep = 't02';
  const { flow, press, stands } = await open(trainee);
  // Moves the interview on the service while the flow still shows the training week.
  trainee.account.kycStep = 'b01';
  await press();
  // The press doesn't go on to nutrition; it takes the trainee to where the service now stands,
  // and shows no error.
  await stands(STEP.goals);
  expect(flow().error).toBeNull();
  await press(STEP.name);
  await waitFor(() => expect(trainee.account.kycStep).toBe('b02'));

  // The same holds when the interview was sent back as far as the consent.
  trainee.account.kycStep = 'consent';
  await press(STEP.consent);
  expect(flow()).toMatchObject({ error: null, busy: false });
});

test('what was answered arrives, though the page is gone by then', async () => {
  const trainee = traineeWith('intakeOpen');
  trainee.account.kycStep = 't02';
  const { press, unmount } = await open(trainee);
  spoil({ procedure: 'kyc.answers.save', effect: { kind: 'delay', ms: 500 } });
  await press(STEP.nutrition);
  await press(STEP.summary);
  // Both saves are delayed by half a second, so the page is gone before they arrive.
  await unmount();
  await waitFor(() => expect(trainee.account.kycStep).toBe('summary'));
});

test('a step that keeps failing is named, and asks to be saved before it is left again', async () => {
  const trainee = traineeAt('t02');
  const { flow, press, stands } = await open(trainee);
  loseConnection();
  await press(STEP.nutrition);
  // The first failure passes quietly, since the trainee can go on answering. The next press names
  // the training days as not saved.
  expect(flow().error).toBeNull();
  await press(STEP.summary);
  await waitFor(() => expect(flow().error).toMatchObject({ title: 'עוד לא נשמר: ימי אימון' }));

  await press();
  await waitFor(() => expect(flow().busy).toBe(false));
  // The programme isn't built while an answer is still unsaved.
  expect(flow().programBuild.state.phase).toBe('idle');
  await act(() => flow().goBack());
  await stands(STEP.nutrition);
  await act(() => flow().goBack());
  await stands(STEP.week);
  expect(flow().error).toMatchObject({ title: 'התשובות עוד לא נשמרו' });

  // Back on the step that failed, the button waits for the save. Without a connection the flow
  // stays there.
  await press();
  await waitFor(() => expect(flow().busy).toBe(false));
  expect(flow().stepId).toBe(STEP.week);
  mend();
  await press(STEP.nutrition);
  // The nutrition answers, which waited behind the training week, have arrived as well.
  expect(trainee.answers).toMatchObject({ t02: { sessionsPerWeek: 3 }, n01: { mealsPerDay: 3 } });
});

test('a page stands as it is being saved, and who goes back meanwhile stays there', async () => {
  const { flow, press, stands } = await open(traineeAt('b02'));
  spoil({ procedure: 'profile.save', effect: { kind: 'delay', ms: 50 } });
  await act(() => {
    flow().setName('דן');
    flow().setSex('m');
  });
  await press();
  await act(() => flow().setName('רון'));
  // The change came while the page was being saved and was not taken, so the page shows what was
  // sent.
  expect(flow().name).toBe('דן');
  await act(() => flow().goBack());
  await stands(STEP.goals);
  const goals = { fat_loss: false, strength: false, fitness: true, energy: false };
  await act(() => flow().updateIntake({ goals }));
  expect(flow().intake.goals).toEqual(goals);
  await pass(100);
  // The save has arrived by now, but must not pull the trainee forward from the page they went
  // back to.
  expect([flow().stepId, flow().busy]).toEqual([STEP.goals, false]);
});

test('a trainee who stopped at the handoff can still end the interview', async () => {
  const trainee = traineeAtHandoff();
  const { flow, press } = await open(trainee);
  expect(flow().stepId).toBe(STEP.summary);
  await press();
  await waitFor(() => expect(flow().programBuild.state.phase).toBe('revealing'));
  await act(() => flow().programBuild.finish());
  await waitFor(() => expect(mockRouter.replace).toHaveBeenCalledWith('/(tabs)'));
  // The message was accepted at the first attempt.
  expect(trainee.handoff.receipt).toMatchObject({ status: 'accepted', attemptCount: 1 });
});

test('who has turned the coach’s messages off meanwhile gets none, and goes on into the app', async () => {
  const trainee = traineeAtHandoff();
  // Changed on the record before the flow opens, so the consent that counts is the present one. No
  // receipt means that no message was sent.
  trainee.account.consent.whatsappOptIn = false;
  const { flow, press } = await open(trainee);
  await press();
  await waitFor(() => expect(flow().programBuild.state.phase).toBe('revealing'));
  await act(() => flow().programBuild.finish());
  await waitFor(() => expect(mockRouter.replace).toHaveBeenCalledWith('/(tabs)'));
  expect(trainee.handoff.receipt).toBeNull();
});

test.each(['pending', 'unknown'] as const)(
  'a first message that stays %s holds nobody up, and goes out once',
  async (status) => {
    const trainee = traineeAtHandoff();
    // Repeats the status often enough that asking again doesn't bring a different one.
    trainee.handoff.script = Array(20).fill(status);
    const { app, flow, press } = await open(trainee);
    await press();
    await waitFor(() => expect(flow().programBuild.state.phase).toBe('revealing'));
    await act(() => flow().programBuild.finish());
    await waitFor(() => expect(flow().showHandoffStatus).toBe(true));
    // Kept to compare by identity below: a programme built again would be another object.
    const { plan } = trainee.training;
    await act(() => flow().closeHandoffStatus());
    expect(flow()).toMatchObject({ showHandoffStatus: false, stepId: STEP.summary });
    // Pressing again after closing the status shows it again. The attempt count of 1 below proves
    // that no second message went out.
    await press();
    await waitFor(() => expect(flow().showHandoffStatus).toBe(true));
    await act(() => flow().openHandoffManually());
    await waitFor(() => expect(mockRouter.replace).toHaveBeenCalledWith('/(tabs)'));
    expect(trainee.handoff.receipt).toMatchObject({ status, attemptCount: 1 });
    expect(trainee.training.plan).toBe(plan);

    // A fresh start must also know that the intake is over, not just the app that ended it.
    const { wrapper } = await app.restart();
    const { result } = await renderHook(useIntakeOver, { wrapper });
    await waitFor(() => expect(result.current).toBe(true));
  },
);

test('who answers anew finds back into the app from the first question, and stays there', async () => {
  const trainee = traineeWith('trained');
  const app = await openApp(trainee);
  const { result: reopen } = await renderHook(useReopenIntake, { wrapper: app.wrapper });
  const { result: isOver } = await renderHook(useIntakeOver, { wrapper: app.wrapper });
  await act(() => reopen.current());
  // Reopening makes the intake count as unfinished, which the way back must undo.
  await waitFor(() => expect(isOver.current).toBe(false));
  const { flow, stands, press } = await openFlow(app);
  await stands(STEP.goals);
  await press(STEP.name);
  await act(() => flow().goBack());
  await stands(STEP.goals);
  // From the first question, going back leads into the app, not to the consent.
  await act(() => flow().goBack());
  await waitFor(() => expect(mockRouter.replace).toHaveBeenCalledWith('/(tabs)'));

  const { wrapper } = await app.restart();
  const { result } = await renderHook(useIntakeOver, { wrapper });
  await waitFor(() => expect(result.current).toBe(true));
});

test('a first programme whose answer was lost is revealed, and not built twice', async () => {
  const trainee = traineeWith('noProgram');
  const { flow, press } = await open(trainee, STEP.summary);
  // The service builds the programme, but the flow doesn't hear of it.
  spoil({ procedure: 'training.recalculateProgram', effect: { kind: 'loseAnswer' }, times: 1 });
  await press();
  await waitFor(() => expect(trainee.training.plan).not.toBeNull());
  const { plan } = trainee.training;
  await pass(10_000);
  expect(flow().programBuild.state.phase).toBe('revealing');
  // The same object as before: the flow found the programme that was already there.
  expect(trainee.training.plan).toBe(plan);
});

test('nothing leads back into the interview while the programme is being built', async () => {
  const { flow, press } = await open(traineeAtHandoff());
  await press();
  await waitFor(() => expect(flow().programBuild.state.phase).not.toBe('idle'));
  await act(() => flow().goBack());
  // Gives a step back the time to show, if there were one.
  await moment();
  expect(flow().stepId).toBe(STEP.summary);
});

test('an unlikely height says so on the page it leaves empty, and leads back to its own', async () => {
  const { flow, stands } = await open(traineeAt('b04'));
  // A height of 90 is refused, and the target weight page can't be completed without it.
  const stats = { weight: '70', height: '90', age: '30' };
  await act(() => flow().updateIntake({ stats, activityLevel: 'moderate' }));
  expect(flow().primaryDisabled).toBe(true);
  expect(flow().missingChoice).toContain('גובה');
  await act(() => flow().showMissing());
  await stands(STEP.body);
  // Tells the body page which field to point out, and that it was asked for once.
  expect(flow().reveal).toEqual({ request: 1, field: 'stats' });
  expect(flow().missingChoice).toContain('גובה');
  await act(() => flow().updateIntake({ stats: { ...stats, height: '190' } }));
  expect(flow().missingChoice).toBeNull();
});

test('a missing answer is named once the trainee tries to go on without it', async () => {
  const { flow } = await open(undefined, STEP.consent);
  // Nothing is called missing until the trainee has tried to go on.
  expect(flow().missingChoice).toBeNull();
  await act(() => flow().showMissing());
  expect(flow().missingChoice).toBe('נשאר להשלים: אישור הגיל');
  await act(() => flow().setAckAge(true));
  // One thing is named at a time: once the age is confirmed, the next one follows.
  expect(flow().missingChoice).toBe('נשאר להשלים: האישור שזה לא ייעוץ רפואי');
});

test('a number with a mistake is not also called missing', async () => {
  const { flow } = await open();
  await act(() => flow().showMissing());
  expect(flow().missingChoice).toBe('נשאר להשלים: מספר טלפון');
  // Too short to be a phone number, so after the blur it counts as a mistake and not as missing.
  await act(() => flow().setPhone({ country: 'IL', nationalNumber: '050123' }));
  await act(() => flow().onPhoneBlur());
  expect(flow().error).toMatchObject({ field: 'phone' });
  expect(flow().missingChoice).toBeNull();
});

// The step asked for doesn't always win: b03 opened at the phone begins at the body page, while a
// complete intake opens where it was asked to. With no trainee, the flow begins at the phone.
test.each([
  ['b03', STEP.phone, STEP.body],
  ['complete', STEP.targetWeight, STEP.targetWeight],
  [null, 'none', STEP.phone],
] as const)('an intake at %s opened at %s begins at %s', async (kycStep, step, begins) => {
  const { flow } = await open(kycStep ? traineeAt(kycStep) : undefined, step);
  expect(flow().stepId).toBe(begins);
});

test('what was answered on an earlier visit is still there on the way back', async () => {
  const trainee = traineeAt('b03');
  Object.assign(trainee.account, { displayName: 'נועה', sex: 'f', addressGender: 'feminine' });
  const { flow, stands } = await open(trainee);
  await act(() => flow().goBack());
  await stands(STEP.name);
  // The record says 'feminine' where the flow says 'female'.
  expect(flow()).toMatchObject({ name: 'נועה', sex: 'f', address: 'female', primaryDisabled: false });
  await act(() => flow().setName(''));
  expect(flow().primaryDisabled).toBe(true);
});

test('leaving signs out once, and needs no answer of the service', async () => {
  const { flow, app } = await open(traineeAt('consent'));
  await act(() => flow().goBack());
  expect(flow().leaveConfirmOpen).toBe(true);
  await act(() => flow().cancelLeave());
  // Cancelling leaves the session untouched.
  expect(app.session().state.status).toBe('authenticated');

  spoil({ procedure: 'auth.logout', effect: { kind: 'silence' } });
  await act(() => {
    // Both calls use the handler of one render, so the second can't rely on state that the first
    // has set. One replace is still expected.
    const { confirmLeave } = flow();
    confirmLeave();
    confirmLeave();
  });
  // The logout gets no answer, yet the session has already ended on this device.
  expect(app.session().state.status).toBe('anonymous');
  expect(mockRouter.replace.mock.calls).toEqual([['/']]);
});
