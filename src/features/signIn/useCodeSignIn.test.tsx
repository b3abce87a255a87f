/*
 * Runs the code sign-in hooks in a small host that keeps the step and the phone number in state,
 * against a fake session whose calls are mocks. The helper that opens the flow has sent one code
 * by the time it returns, so its tests start on the code page with the wait for another code
 * running, and their request counts include that first one. From there a test types, submits or
 * goes back, and decides through the bootstrap answer when and where the flow moves on. The last
 * two tests check the countdown by itself.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { type OnboardingStepId, STEP } from '@/domain/intake/steps';
import { bootstrapQuery } from '@/session/query/useBootstrap';
import { fakeTrainee } from '@/testing/fakeTrainee';
import { resendSecondsRemaining, useCodeSignIn, useResendCooldown } from './useCodeSignIn';
import { useSubmissionRunner } from './useSubmissionRunner';

// The flow moves on only on a focused screen, so without a true answer here no test would get past
// the code page.
jest.mock('expo-router', () => ({ useIsFocused: () => true }));

/**
 * Shared by the whole file, hence cleared after each test: a call count of 1 then speaks of that
 * test alone.
 */
const leaveForTabs = jest.fn();
afterEach(() => leaveForTabs.mockClear());

/**
 * The argument plays the service's bootstrap request: it may answer, reject or never settle. The
 * returned `type` hands over the whole text of the field, not one more digit, just as `setCode`
 * expects it.
 */
async function open(bootstrap: () => Promise<{ kycStep: string }>) {
  const api = { bootstrap: jest.fn(bootstrap) };
  const trainee = fakeTrainee(api, 'anonymous');
  const { result } = await renderHook(
    () => {
      // The hook owns neither step nor number. Real state here lets `changeStep` re-render it with
      // the new step, which the continuation compares with the step where the wait began.
      const [stepId, setStepId] = useState<OnboardingStepId>(STEP.phone);
      const runner = useSubmissionRunner();
      const [phoneE164, setPhone] = useState('+972502345678');
      const signIn = useCodeSignIn({ stepId, phoneE164, runner, changeStep: setStepId, leaveForTabs });
      return { ...signIn, setPhone, stepId, setStepId, error: runner.error, busy: runner.busy };
    },
    { wrapper: trainee.wrapper },
  );
  await act(() => result.current.sendCode());
  return { ...trainee, api, result, type: (code: string) => act(() => result.current.setCode(code)) };
}

test('the sixth digit signs in, and the trainee goes on where the intake stands', async () => {
  const { result, type, verifyCode } = await open(async () => ({ kycStep: 'b02' }));
  expect(result.current.stepId).toBe(STEP.code);
  // Five digits fall short of the code's length, so `setCode` returns before it submits.
  await type('12345');
  expect(verifyCode).not.toHaveBeenCalled();
  await type('123456');
  // The move comes from an effect that runs once the session is authenticated and the account is
  // in the query cache, so it has to be waited for.
  await waitFor(() => expect(result.current.stepId).toBe(STEP.name));
  expect(verifyCode).toHaveBeenCalledWith('+972502345678', '123456');
});

test('a trainee whose intake is complete leaves for the tabs', async () => {
  const { type } = await open(async () => ({ kycStep: 'complete' }));
  await type('123456');
  await waitFor(() => expect(leaveForTabs).toHaveBeenCalledTimes(1));
});

test('a wrong code is said and stays to be mended, and is tried again once it has changed', async () => {
  const { result, type, verifyCode } = await open(async () => ({ kycStep: 'b02' }));
  // Rejects every later call too, so that the call count alone tells whether a code was sent
  // again.
  verifyCode.mockRejectedValue(Object.assign(new Error(), { status: 401 }));
  await type('111111');
  expect(result.current.error).toMatchObject({ pattern: 'field', field: 'code' });
  expect(result.current.code).toBe('111111');
  await type('11111');
  expect(result.current.error).toBeNull();
  // The same digits as the last try aren't sent by typing alone, so the count stays at 1. Pressing
  // submit skips that comparison and makes it 2.
  await type('111111');
  expect(verifyCode).toHaveBeenCalledTimes(1);
  await act(() => result.current.submitCode());
  expect(verifyCode).toHaveBeenCalledTimes(2);
  await type('11111');
  // Differs from the last code tried by typing, 111111, and so goes out by itself.
  await type('111112');
  expect(verifyCode).toHaveBeenLastCalledWith('+972502345678', '111112');
});

test('a code that was lost on the way stays for another try, until a new one is sent', async () => {
  const { result, type, verifyCode } = await open(async () => ({ kycStep: 'b02' }));
  verifyCode.mockRejectedValueOnce(new Error('Network request failed'));
  await type('123456');
  expect(result.current.error).toMatchObject({ field: 'code', message: 'לא הגיעה תשובה. כדאי לנסות שוב.' });
  // It had arrived after all, and is used up.
  verifyCode.mockRejectedValueOnce(Object.assign(new Error(), { code: 'INVALID_OTP', status: 401 }));
  await act(() => result.current.submitCode());
  expect(result.current.error).toMatchObject({ message: expect.stringContaining('לבקש קוד חדש') });
  // The wait begun when the flow opened is still running, so this asks for nothing and the typed
  // code stays. `sendCode` below doesn't look at the wait; its success empties the field.
  await act(() => result.current.resendCode());
  expect(result.current.code).toBe('123456');
  await act(() => result.current.sendCode());
  expect(result.current.code).toBe('');
});

test('another code that is slow to come is asked for once', async () => {
  // Has to come before the flow opens, or the countdown's first timeout would be a real one that
  // advancing the clock can't fire.
  jest.useFakeTimers();
  const { result, requestCode } = await open(async () => ({ kycStep: 'b02' }));
  // One second per `act`: the next timeout is set by an effect after the render that the last one
  // caused, so a single jump of a minute would fire just one tick.
  while (result.current.resendSeconds > 0) await act(() => jest.advanceTimersByTime(1000));
  requestCode.mockReturnValue(new Promise(() => {}));
  // `void` keeps `act` from waiting for a request that never settles.
  await act(() => void result.current.resendCode());
  await act(() => void result.current.resendCode());
  // One from opening the flow and one from the first press; the second press adds none.
  expect(requestCode).toHaveBeenCalledTimes(2);
  jest.useRealTimers();
});

test('an account that fails to load keeps the trainee signed in, and whoever loads it moves the flow on', async () => {
  const { result, type, api, queryClient, verifyCode } = await open(() =>
    Promise.reject(Object.assign(new Error('down'), { code: 'DOWN' })),
  );
  await type('123456');
  expect(result.current.error).toMatchObject({ title: 'הפרטים שלך עוד לא נטענו' });
  // The session is authenticated and this number's code was accepted, so submitting again goes
  // straight to loading the account.
  await act(() => result.current.submitCode());
  expect(verifyCode).toHaveBeenCalledTimes(1);

  api.bootstrap.mockResolvedValue({ kycStep: 'b03' });
  // Loads the account from outside the hook. The wait set by `submitCode` outlives the failed
  // load, so the flow moves as soon as the cache holds an answer.
  await act(() => queryClient.fetchQuery(bootstrapQuery(api as never)));
  await waitFor(() => expect(result.current.stepId).toBe(STEP.body));
});

test('a trainee who went back while the account loaded is not moved', async () => {
  // Replaced by the promise's own `resolve` once bootstrap is asked for, so the test picks the
  // moment the account arrives.
  let answer = (_: { kycStep: string }) => {};
  const { result, type } = await open(() => new Promise((resolve) => (answer = resolve)));
  await type('123456');
  // Changes the step without `leaveCode`, so the wait is still set, but for the code page. It no
  // longer matches the current step, and the late account moves nobody.
  await act(() => result.current.setStepId(STEP.phone));
  await act(() => answer({ kycStep: 'b03' }));
  expect(result.current.stepId).toBe(STEP.phone);
});

test('who went back and gave another number signs in with that one', async () => {
  // The first account load never ends. Sending the next code sets the shared busy flag back to
  // false when it is done, which lets the second code be submitted by typing.
  const { result, type, verifyCode } = await open(() => new Promise(() => {}));
  await type('123456');
  await act(() => result.current.setStepId(STEP.phone));
  await act(() => result.current.setPhone('+972501111111'));
  await act(() => result.current.sendCode());
  await type('654321');
  // The first number was accepted, but acceptance counts for that number alone, so the second one
  // is verified anew.
  expect(verifyCode).toHaveBeenLastCalledWith('+972501111111', '654321');
});

test('too many requests are told apart from a lost one', async () => {
  const { result, requestCode } = await open(async () => ({ kycStep: 'b02' }));
  // The error's code picks the message; the plain network error further down carries none and gets
  // the general one.
  requestCode.mockRejectedValueOnce(Object.assign(new Error(), { code: 'RATE_LIMITED' }));
  await act(() => result.current.sendCode());
  expect(result.current.error).toMatchObject({ title: 'נשלחו כבר כמה קודים' });
  requestCode.mockRejectedValueOnce(new Error('Network request failed'));
  await act(() => result.current.sendCode());
  expect(result.current.error).toMatchObject({ title: 'הקוד לא נשלח' });
});

test('the wait for another code runs out, even when a timer fires a moment early', async () => {
  // A fixed clock makes the sums exact: started at 1,000,000, the wait ends at 1,060,000.
  jest.useFakeTimers({ now: 1_000_000 });
  const { result } = await renderHook(useResendCooldown);
  expect(result.current.seconds).toBe(0);
  await act(() => result.current.start());
  expect(result.current.seconds).toBe(60);
  await act(() => {
    // The tick now reads 1,000,999, which leaves 59,001 ms and still rounds up to 60. The changed
    // time nevertheless sets the next timeout; that one reads 1,001,999, leaves 58,001 ms and
    // shows 59.
    jest.setSystemTime(Date.now() - 1);
    jest.advanceTimersByTime(1000);
  });
  expect(result.current.seconds).toBe(60);
  await act(() => jest.advanceTimersByTime(1000));
  expect(result.current.seconds).toBe(59);
  for (let second = 0; second < 59; second++) await act(() => jest.advanceTimersByTime(1000));
  expect(result.current.seconds).toBe(0);
  jest.useRealTimers();
});

// Parts of a second round up, so 0 appears only when the wait is really over: 1 ms is still 1. An
// end already past is held at 0 instead of going negative.
test.each([
  [60_000, 60],
  [59_001, 60],
  [1, 1],
  [0, 0],
  [-5, 0],
])('%i ms are %i whole seconds', (ms, seconds) => {
  expect(resendSecondsRemaining(1000 + ms, 1000)).toBe(seconds);
});
