/*
 * Checks that an uncaught error is tracked and stored before the runtime's own handler runs, and
 * that reportableCode lets only code-like texts through.
 */
import { installErrorCapture } from './errorCapture';
import { reportableCode } from './reportableCode';
import { analytics } from './tracker';

jest.mock('./tracker', () => ({ analytics: { track: jest.fn(), background: jest.fn() } }));

test('an uncaught error is recorded and stored before the runtime ends the app, even if recording fails', () => {
  const order: string[] = [];
  const runtime = { handler: () => void order.push('runtime') } as {
    handler: (error: unknown, fatal?: boolean) => void;
  };
  // Mimics React Native's global hook. It has to be in place before installErrorCapture runs,
  // which chains itself in front of the handler found here.
  const ErrorUtils = {
    getGlobalHandler: () => runtime.handler,
    setGlobalHandler: (handler: typeof runtime.handler) => {
      runtime.handler = handler;
    },
  };
  Object.assign(globalThis, { ErrorUtils });
  jest.mocked(analytics.track).mockImplementation((name) => void order.push(name));
  jest.mocked(analytics.background).mockImplementation(() => {
    order.push('stored');
    // Even when storing throws, the runtime's handler must still get its turn.
    throw new Error('no storage');
  });

  installErrorCapture();
  // The second call must change nothing, or client_error would appear twice.
  installErrorCapture();
  runtime.handler(new TypeError('secret words'), true);
  expect(order).toEqual(['client_error', 'stored', 'runtime']);
  const report = { source: 'unhandled', fatal: true, code: 'TypeError' };
  expect(analytics.track).toHaveBeenCalledWith('client_error', report);
});

// An unfit code gives way to the name. Sixty-one characters are too many, and a bare string has
// neither field.
test.each([
  [{ code: 'TOO_MANY_REQUESTS', name: 'Error' }, 'TOO_MANY_REQUESTS'],
  [{ code: 'not a code', name: 'ApiError' }, 'ApiError'],
  [{ code: 'x'.repeat(61) }, 'unknown'],
  ['050-1234567', 'unknown'],
])('%j is safe to send as %s', (error, code) => {
  expect(reportableCode(error)).toBe(code);
});
