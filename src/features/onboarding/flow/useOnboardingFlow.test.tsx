import { act, renderHook, waitFor } from '@testing-library/react-native';
import { KYC_STEPS, type KycStep, nextBuiltKycStep, type TraineeKycState } from '@/contracts/intake/steps';
import type { OnboardingStepId } from '@/domain/intake/steps';
import { bootstrapQuery } from '@/session/query/useBootstrap';
import { fakeTrainee } from '@/testing/fakeTrainee';
import { useOnboardingFlow } from './useOnboardingFlow';

const mockRouter = { replace: jest.fn(), back: jest.fn(), canGoBack: () => false, setParams: jest.fn() };
jest.mock('expo-router', () => ({ useRouter: () => mockRouter, useIsFocused: () => true }));
jest.mock('@/platform/browser', () => ({ openExternalLink: jest.fn(async () => {}) }));
afterEach(() => jest.clearAllMocks());

/** The service takes the steps in their order. It may lose requests, or the answers to them. */
function fakeService(start: TraineeKycState = 'consent') {
  let kycStep = start;
  let calls = 0;
  const saved: Record<string, unknown> = {};
  const service = {
    lose: (_call: number): 'request' | 'answer' | null => null,
    saved,
  };
  const outOfOrder = () => Object.assign(new Error('out of order'), { code: 'KYC_STEP_OUT_OF_ORDER' });

  function take(step: KycStep, answers: unknown) {
    const isAhead = kycStep !== 'complete' && KYC_STEPS.indexOf(step) > KYC_STEPS.indexOf(kycStep);
    if (isAhead) throw outOfOrder();
    saved[step] = answers;
    if (step === kycStep) kycStep = nextBuiltKycStep(step);
    return { ok: true };
  }
  const write =
    <Input, Answer>(work: (input: Input) => Answer) =>
    async (input: Input) => {
      calls += 1;
      const lost = service.lose(calls);
      if (lost === 'request') throw new Error('Network request failed');
      const answer = work(input);
      if (lost === 'answer') throw new Error('Network request failed');
      return answer;
    };

  const api = {
    bootstrap: async () => ({
      kycStep,
      consent: { ackAge: false, ackBoundary: false, whatsappOptIn: false },
      sex: null,
      addressGender: null,
      nutritionTargets: null,
      timezone: 'Asia/Jerusalem',
      dayStartHour: 0,
    }),
    consent: { save: write((answers) => take('consent', answers)) },
    profile: { save: write((answers) => take('b02', answers)) },
    kyc: {
      answers: {
        get: async () => ({ answers: {} }),
        save: write(({ step, answers }: { step: KycStep; answers: unknown }) => take(step, answers)),
      },
      review: {
        complete: write(() => {
          if (kycStep !== 'summary') throw outOfOrder();
          const { whatsappOptIn } = saved.consent as { whatsappOptIn: boolean };
          kycStep = whatsappOptIn ? 'handoff' : 'complete';
          return { next: kycStep };
        }),
      },
    },
    training: {
      recalculateProgram: async () => ({ status: 'active' }),
      current: async () => ({
        localDate: '2100-01-01',
        rationale: { template: { reason: 'goal_match' }, targets: [], constraints: [], sessions: [] },
      }),
    },
    handoff: {
      get: async () => ({ receipt: null }),
      request: jest.fn(async () => {
        kycStep = 'complete';
        return { receipt: false };
      }),
    },
  };
  return { service, api };
}

async function open(
  { api }: Pick<ReturnType<typeof fakeService>, 'api'>,
  { step, signedIn = false }: { step?: string; signedIn?: boolean } = {},
) {
  const trainee = fakeTrainee(api, signedIn ? 'authenticated' : 'anonymous');
  if (signedIn) await trainee.queryClient.fetchQuery(bootstrapQuery(api as never));
  let isHeld = false;
  const holdExit = () => {
    isHeld = true;
    return () => {
      isHeld = false;
    };
  };
  const { result } = await renderHook(() => useOnboardingFlow(step, holdExit), { wrapper: trainee.wrapper });
  // What is read at the start arrives.
  await act(() => new Promise((resolve) => setTimeout(resolve)));
  const flow = () => result.current;
  const stands = (at: OnboardingStepId) => waitFor(() => expect(flow().stepId).toBe(at));
  async function press(next?: OnboardingStepId) {
    expect([flow().stepId, flow().primaryDisabled]).toEqual([flow().stepId, false]);
    await act(() => flow().onPrimaryPress());
    if (next) await stands(next);
  }
  return { ...trainee, isHeld: () => isHeld, flow, stands, press };
}

type Road = Awaited<ReturnType<typeof open>>;

async function consent({ flow, press, stands }: Road) {
  await act(() => flow().setPhone({ country: 'IL', nationalNumber: '0502345678' }));
  await press('03');
  await act(() => flow().setCode('123456'));
  await stands('04');
  await act(() => {
    flow().setAckAge(true);
    flow().setAckBoundary(true);
  });
  await press('chapters');
  await press('06');
}

async function interview({ flow, press }: Road) {
  await act(() =>
    flow().updateIntake({ goals: { fat_loss: true, strength: false, fitness: true, energy: false } }),
  );
  await press('05');
  await act(() => {
    flow().setName(' נועה ');
    flow().setSex('f');
    flow().setAddress('female');
  });
  await press('07');
  const stats = { weight: '70', height: '175', age: '30' };
  await act(() => flow().updateIntake({ stats, activityLevel: 'moderate' }));
  await press('12');
  await waitFor(() => expect(flow().intake.targetWeight).toBe('66.5'));
  await act(() => flow().onFieldFocusChange(true));
  await act(() => flow().updateIntake({ targetWeight: '6', pace: 'gentle' }));
  await press('12');
  await press('08');
  await act(() => flow().updateIntake({ safety: 'none' }));
  await press('10');
  await act(() =>
    flow().updateIntake({
      equipment: ['gym'],
      trainingLevel: 'beginner',
      trainingBackground: 'none',
      sessionLength: '45',
    }),
  );
  await press('11');
  await press('09');
  await press('14');
}

test.each([
  ['a good connection', () => null],
  ['a connection that loses every fourth answer', (call: number) => (call % 4 === 0 ? 'answer' : null)],
  ['a connection that loses every third request', (call: number) => (call % 3 === 0 ? 'request' : null)],
] as const)('from the phone number to the tabs over %s', async (_, lose) => {
  const { api, service } = fakeService();
  service.lose = lose;
  const road = await open({ api });
  await consent(road);
  expect(road.flow().copyAddress).toBe('neutral');
  await interview(road);
  expect(road.flow().copyAddress).toBe('feminine');
  await road.press();

  await waitFor(() => expect(road.flow().programBuild.state.phase).toBe('revealing'));
  expect(road.isHeld()).toBe(true);
  expect(service.saved).toMatchObject({
    b01: { goals: { fat_loss: true, fitness: true } },
    b02: { displayName: 'נועה', sex: 'f', gender: 'feminine' },
    b04: { targetWeightKg: 66.5, pace: 'gentle' },
    t02: { sessionsPerWeek: 3 },
    n01: { exclusions: [] },
  });
  await act(() => road.flow().programBuild.finish());
  await waitFor(() => expect(mockRouter.replace).toHaveBeenCalledWith('/(tabs)'));
  expect(road.isHeld()).toBe(false);
  expect(road.flow().error).toBeNull();
});

const offline = () => 'request' as const;

test('a lost connection keeps the answers, names what waits, and lets it all through when it returns', async () => {
  const { api, service } = fakeService('b01');
  const road = await open({ api }, { signedIn: true });
  const { flow, press } = road;
  service.lose = offline;
  await act(() =>
    flow().updateIntake({ goals: { fat_loss: false, strength: true, fitness: false, energy: false } }),
  );
  await press('05');
  expect(flow().error).toBeNull();

  await act(() => {
    flow().setName('דן');
    flow().setSex('m');
    flow().setAddress('male');
  });
  await press();
  await waitFor(() => expect(flow().error).toMatchObject({ title: 'השמירה לא הצליחה' }));
  await act(() => flow().dismissError());
  expect(flow().error).toBeNull();

  service.lose = () => null;
  await press('07');
  expect(service.saved).toMatchObject({ b01: { goals: { strength: true } }, b02: { displayName: 'דן' } });
});

test('a step that keeps failing is named, and asks to be saved before it is left again', async () => {
  const { api, service } = fakeService('t02');
  const { flow, press, stands } = await open({ api }, { signedIn: true });
  service.lose = offline;
  await press('09');
  expect(flow().error).toBeNull();
  await press('14');
  await waitFor(() => expect(flow().error).toMatchObject({ title: 'עוד לא נשמר: ימי אימון' }));

  await press();
  await waitFor(() => expect(flow().busy).toBe(false));
  expect(flow().programBuild.state.phase).toBe('idle');
  await act(() => flow().goBack());
  await stands('09');
  await act(() => flow().goBack());
  await stands('11');
  expect(flow().error).toMatchObject({ title: 'התשובות עוד לא נשמרו' });

  await press();
  await waitFor(() => expect(flow().busy).toBe(false));
  expect(flow().stepId).toBe('11');
  service.lose = () => null;
  await press('09');
  expect(service.saved).toMatchObject({ t02: { sessionsPerWeek: 3 }, n01: { mealsPerDay: null } });
});

test('who goes back while a page is being saved stays there', async () => {
  const { api } = fakeService('b02');
  const { flow, press, stands } = await open({ api }, { signedIn: true });
  let answer = () => {};
  api.profile.save = () =>
    new Promise((resolve) => {
      answer = () => resolve({ ok: true });
    });
  await act(() => {
    flow().setName('דן');
    flow().setSex('m');
  });
  await press();
  await act(() => flow().goBack());
  await stands('06');
  await act(() => {
    answer();
    return new Promise((resolve) => setTimeout(resolve, 50));
  });
  expect([flow().stepId, flow().busy]).toEqual(['06', false]);
});

test('a trainee who stopped at the handoff can still end the interview', async () => {
  const { api } = fakeService('handoff');
  const { flow, press } = await open({ api }, { signedIn: true });
  expect(flow().stepId).toBe('14');
  await press();
  await waitFor(() => expect(flow().programBuild.state.phase).toBe('revealing'));
  await act(() => flow().programBuild.finish());
  await waitFor(() => expect(mockRouter.replace).toHaveBeenCalledWith('/(tabs)'));
  expect(api.handoff.request).toHaveBeenCalledTimes(1);
});

test('nothing leads back into the interview while the programme is being built', async () => {
  const { flow, press } = await open(fakeService('handoff'), { signedIn: true });
  await press();
  await waitFor(() => expect(flow().programBuild.state.phase).not.toBe('idle'));
  await act(() => {
    flow().goBack();
    return new Promise((resolve) => setTimeout(resolve, 50));
  });
  expect(flow().stepId).toBe('14');
});

test('an unlikely height says so on the page it leaves empty, and leads back to its own', async () => {
  const { api } = fakeService('b04');
  const { flow, stands } = await open({ api }, { signedIn: true });
  const stats = { weight: '70', height: '90', age: '30' };
  await act(() => flow().updateIntake({ stats, activityLevel: 'moderate' }));
  expect(flow().primaryDisabled).toBe(true);
  expect(flow().missingChoice).toContain('גובה');
  await act(() => flow().showMissing());
  await stands('07');
  expect(flow().reveal).toEqual({ request: 1, field: 'stats' });
  expect(flow().missingChoice).toContain('גובה');
  await act(() => flow().updateIntake({ stats: { ...stats, height: '190' } }));
  expect(flow().missingChoice).toBeNull();
});

test('a missing answer is named once the trainee tries to go on without it', async () => {
  const { flow } = await open(fakeService(), { step: '04' });
  expect(flow().missingChoice).toBeNull();
  await act(() => flow().showMissing());
  expect(flow().missingChoice).toBe('נשאר להשלים: אישור הגיל');
  await act(() => flow().setAckAge(true));
  expect(flow().missingChoice).toBe('נשאר להשלים: האישור שזה לא ייעוץ רפואי');
});

test('a number with a mistake is not also called missing', async () => {
  const { flow } = await open(fakeService());
  await act(() => flow().showMissing());
  expect(flow().missingChoice).toBe('נשאר להשלים: מספר טלפון');
  await act(() => flow().setPhone({ country: 'IL', nationalNumber: '050123' }));
  await act(() => flow().onPhoneBlur());
  expect(flow().error).toMatchObject({ field: 'phone' });
  expect(flow().missingChoice).toBeNull();
});

test.each([
  ['b03', '02', '07'],
  ['complete', '12', '12'],
  [null, 'none', '02'],
] as const)('an intake at %s opened at %s begins at %s', async (kycStep, step, begins) => {
  const { flow } = await open(fakeService(kycStep ?? 'consent'), { step, signedIn: kycStep !== null });
  expect(flow().stepId).toBe(begins);
});

test('leaving signs out once, and needs no answer of the service', async () => {
  const { flow, logout, enter } = await open(fakeService(), { signedIn: true });
  await act(() => flow().goBack());
  expect(flow().leaveConfirmOpen).toBe(true);
  await act(() => flow().cancelLeave());
  expect(logout).not.toHaveBeenCalled();

  logout.mockImplementation(() => {
    enter('anonymous');
    return new Promise(() => {});
  });
  await act(() => {
    const { confirmLeave } = flow();
    confirmLeave();
    confirmLeave();
  });
  expect(logout).toHaveBeenCalledTimes(1);
  expect(mockRouter.replace).toHaveBeenCalledWith('/');
});
