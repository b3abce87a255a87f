/*
 * Lets each of three calls fail in each named way and then acts as a patient trainee would, using
 * only what the page offers, until the router moves. However the failure goes, the trainee has to
 * end up in the account of the number given, with one move of the router and a page at rest.
 */
import { act, renderHook } from '@testing-library/react-native';
import { STEP } from '@/domain/intake/steps';
import { FAILURE_NAMES, failBy } from '@/testing/everyFailure';
import { pass } from '@/testing/pass';
import { CODE, openApp, unknownPhone } from '@/testing/trainee';
import { useSignIn } from './useSignIn';

const mockRouter = { replace: jest.fn(), back: () => {}, canGoBack: () => true };
jest.mock('expo-router', () => ({ useRouter: () => mockRouter, useIsFocused: () => true }));

beforeEach(() => {
  mockRouter.replace.mockClear();
  // What goes wrong on the way is told there.
  jest.spyOn(console, 'warn').mockImplementation();
});

const calls = ['auth.request', 'auth.verify', 'bootstrap'];
test.each(calls.flatMap((procedure) => FAILURE_NAMES.map((failure) => [procedure, failure] as const)))(
  'the trainee gets in, once, though %s %s',
  async (procedure, failure) => {
    const app = await openApp();
    const { result } = await renderHook(useSignIn, { wrapper: app.wrapper });
    await act(() => result.current.setPhone({ country: 'IL', nationalNumber: unknownPhone() }));
    const { phoneE164 } = result.current;
    // Set only now, with the number in place and nothing sent yet, so the first call of that name
    // meets it.
    failBy(failure, procedure);
    /** What the page offers: its button, and another code once the last one was refused. */
    async function goOn() {
      // Taken afresh for each deed, since page, error and countdown change in between.
      const { stepId, code, error, resendSeconds, resendCode, setCode, onPrimaryPress } = result.current;
      if (stepId === STEP.code && code !== CODE) setCode(CODE);
      else if (error?.pattern === 'field' && resendSeconds === 0) await resendCode();
      else await onPrimaryPress();
    }
    // Ends when the router moves, or after 20 turns of 10 s each. A turn in which the page is busy
    // counts too, so a page that hangs fails the test instead of running on.
    for (let deeds = 0; mockRouter.replace.mock.calls.length === 0 && deeds < 20; deeds += 1) {
      // The deed is not awaited: its call may need the time that only the next line lets pass.
      if (!result.current.busy) await act(() => void goOn());
      await pass(10_000);
    }
    // Leaves a further minute for late answers, which must not move the router a second time.
    await pass(60_000);
    expect(mockRouter.replace).toHaveBeenCalledTimes(1);
    expect((await app.session().api.bootstrap()).verifiedPhone).toBe(phoneE164);
    expect(result.current).toMatchObject({ busy: false, error: null });
  },
);
