/*
 * Tries the tools that make a new tester and reset the interview, in an app that the test helpers
 * open with a trained trainee. Where a failure is needed, one procedure is spoiled first. The
 * tests then look at the dialog, at the session's status or phone, and at where the router was
 * sent. The router is a mock, so nothing moves and its calls can be compared as a whole list; they
 * are cleared after each test.
 */
import { act, renderHook } from '@testing-library/react-native';
import { currentDialog } from '@/platform/dialogs';
import { moment } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { useDevNewTester } from './useDevNewTester';
import { useDevOnboardingReset } from './useDevOnboardingReset';

/**
 * The name has to begin with "mock": Jest lifts jest.mock above the imports and lets its factory
 * use only outside variables that are named so.
 */
const mockRouter = { push: jest.fn(), replace: jest.fn() };
jest.mock('expo-router', () => ({ useRouter: () => mockRouter }));
jest.mock('@/session/developmentLogin', () => ({
  ...jest.requireActual('@/session/developmentLogin'),
  // Only this function is replaced; the rest of the module stays as it is.
  developmentLoginConfig: () => ({ proof: process.env.EXPO_PUBLIC_DEVELOPMENT_LOGIN_PROOF, phones: [] }),
}));

beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}));
afterEach(() => {
  mend();
  currentDialog()?.choose('');
  jest.clearAllMocks();
});

const REFUSED = { kind: 'fail', status: 500, code: 'INTERNAL_SERVER_ERROR' } as const;

async function open() {
  const app = await openApp(traineeWith('trained'));
  const { result } = await renderHook(
    () => ({ newTester: useDevNewTester(), reset: useDevOnboardingReset() }),
    { wrapper: app.wrapper },
  );
  return {
    app,
    // Read anew at each call, because a render puts a new object in result.current and a kept one
    // would hold old callbacks.
    tools: () => result.current,
    phone: async () => (await app.session().api.bootstrap()).verifiedPhone,
  };
}

test('two presses make one tester, who begins with the interview', async () => {
  const { tools, phone } = await open();
  const before = await phone();
  await act(async () => {
    // Both presses begin before either has finished. Were the tool not offered, ?.() would do
    // nothing and the check of the phone below would fail.
    await Promise.all([tools().newTester?.(), tools().newTester?.()]);
    await moment();
  });
  expect(await phone()).not.toBe(before);
  expect(mockRouter.replace.mock.calls).toEqual([['/onboarding?step=04']]);
});

// In the first case nobody was made, so the session stays and nothing moves. In the second the
// tester exists but the sign-in is refused, which leaves nobody signed in and leads to '/'.
test.each([
  ['auth.createDevelopmentTester', 'לא נוצר משתמש חדש', 'authenticated', []],
  ['auth.request', 'נוצר, אבל הכניסה אליו נכשלה', 'anonymous', [['/']]],
])('when %s fails, one is told and knows where one stands', async (procedure, words, status, jumps) => {
  const { app, tools } = await open();
  spoil({ procedure, effect: REFUSED });
  await act(async () => {
    await tools().newTester?.();
    await moment();
  });
  expect(currentDialog()?.title).toContain(words);
  expect(app.session().state.status).toBe(status);
  expect(mockRouter.replace.mock.calls).toEqual(jumps);
});

test('a reset forgets the interview and signs out; one that is refused leaves all as it was', async () => {
  const { app, tools } = await open();
  const reset = () =>
    act(async () => {
      // Not awaited, because its dialog has to be answered further down.
      tools().reset();
      await moment();
      currentDialog()?.choose('delete');
      await moment();
      await moment();
    });
  spoil({ procedure: 'dev.resetOnboarding', effect: REFUSED });
  await reset();
  expect(currentDialog()?.title).toBe('ההיכרות לא אופסה');
  expect(app.session().state.status).toBe('authenticated');
  // Answers the notice of the refusal, so that the next "delete" meets the question again.
  currentDialog()?.choose('ok');
  mend();
  await reset();
  expect(app.session().state.status).toBe('anonymous');
  // A single jump for two attempts: the refused one sent the router nowhere.
  expect(mockRouter.replace.mock.calls).toEqual([['/']]);
});
