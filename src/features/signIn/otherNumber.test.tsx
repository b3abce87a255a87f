/*
 * Drives the sign-in hook without its screen: a number is given, its code asked for and typed, and
 * then the trainee goes back or the page closes while an answer is still due. `open` bundles these
 * moves, and `spoil` delays or breaks single calls before the code is typed. What counts in the
 * end is the session's status, the account the service names and the calls to the router.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { STEP } from '@/domain/intake/steps';
import { pass } from '@/testing/pass';
import { CODE, openApp, spoil, unknownPhone } from '@/testing/trainee';
import { useSignIn } from './useSignIn';

const mockRouter = { replace: jest.fn(), back: jest.fn(), canGoBack: () => true };
// Jest lifts this call above the imports and lets its factory use outer names only if they begin
// with `mock`. The router is read when `useRouter` runs, by which time it is set.
jest.mock('expo-router', () => ({ useRouter: () => mockRouter, useIsFocused: () => true }));
afterEach(() => jest.clearAllMocks());

async function open() {
  const app = await openApp();
  const { result, unmount } = await renderHook(useSignIn, { wrapper: app.wrapper });
  // Reads the hook's result anew at each call, as each render replaces it. A result kept from
  // before would show old state and call old handlers.
  const page = () => result.current;
  /** Answers the number as the service knows it. */
  async function askForCode(): Promise<string> {
    await act(() => page().setPhone({ country: 'IL', nationalNumber: unknownPhone() }));
    await act(() => page().onPrimaryPress());
    await waitFor(() => expect(page().stepId).toBe(STEP.code));
    return page().phoneE164;
  }
  const type = (code: string) => act(() => page().setCode(code));
  const signedInAs = async () => (await app.session().api.bootstrap()).verifiedPhone;
  async function goBack() {
    await act(() => page().goBack());
    await waitFor(() => expect(page().stepId).toBe(STEP.phone));
  }
  return { app, page, askForCode, type, pass, signedInAs, goBack, unmount };
}

test.each([
  ['while the account loads', 'bootstrap', 0],
  ['while the code is on its way', 'auth.verify', 0],
  ['once the code was given up', 'auth.verify', 16_000],
])('who goes back %s and gives another number gets into that account', async (_, procedure, wait) => {
  const { app, page, askForCode, type, pass, signedInAs, goBack } = await open();
  await askForCode();
  // The answer comes 5 s after the wait is over, so it is still due when the trainee goes back.
  // With a wait of 16 s it takes 21 s, past the 15 s that `promptly` allows a call. The delay has
  // to be set before the code is typed, since typing the whole code sends it without a press.
  spoil({ procedure, effect: { kind: 'delay', ms: wait + 5000 }, times: 1 });
  await type(CODE);
  await pass(wait);
  await goBack();
  expect(app.session().state.status).toBe('anonymous');
  expect(page()).toMatchObject({ busy: false, error: null });

  const phone = await askForCode();
  // The late answer for the first number was due within 5 s, so 10 s are enough for it to arrive.
  // It may neither sign in nor move the router.
  await pass(10_000);
  expect([app.session().state.status, mockRouter.replace.mock.calls]).toEqual(['anonymous', []]);
  await type(CODE);
  await waitFor(() => expect(mockRouter.replace).toHaveBeenCalledTimes(1));
  expect(await signedInAs()).toBe(phone);
});

test('a wrong code lets nobody into the account whose code was right', async () => {
  const { app, page, askForCode, type, goBack } = await open();
  await askForCode();
  // Here the code itself is right and only loading the account fails, so the error is one of
  // action, not of the code field.
  spoil({ procedure: 'bootstrap', effect: { kind: 'fail', status: 500, code: 'DOWN' }, times: 4 });
  await type(CODE);
  await waitFor(() => expect(page().error).toMatchObject({ pattern: 'action' }));
  await goBack();
  await askForCode();
  await type('000000');
  await act(() => page().onPrimaryPress());
  // The refusal shows that the second code was judged by itself: the first one, though right,
  // counts for its own number only.
  expect(page().error).toMatchObject({ field: 'code' });
  expect(app.session().state.status).toBe('anonymous');
});

test('a screen that is closed before the code was answered signs nobody in', async () => {
  const { app, askForCode, type, pass, unmount } = await open();
  await askForCode();
  spoil({ procedure: 'auth.verify', effect: { kind: 'delay', ms: 5000 }, times: 1 });
  await type(CODE);
  await unmount();
  // Twice the delay, so the answer would have come by now if anything still listened for it.
  await pass(10_000);
  expect(app.session().state.status).toBe('anonymous');
});
