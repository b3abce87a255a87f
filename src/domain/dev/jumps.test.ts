/*
 * Checks that a jump sets the preview mode at once and moves the router only when the timers run.
 * The router is a pair of recorders that note each call together with the preview flag at that
 * moment, so the order of the two steps can be read from the list. The flag and the list outlive a
 * test and are set back before each one.
 */
import { isDevEnvironment } from '@/session/isDevEnvironment';
import {
  jumpToDevRoute,
  jumpToOnboardingStep,
  jumpToTesterStart,
  jumpToWaitLab,
  onboardingStepGroups,
} from './jumps';
import { disableDevPreview, enableDevPreview, isDevPreviewEnabled } from './previewMode';

jest.mock('@/session/isDevEnvironment', () => ({ isDevEnvironment: jest.fn(() => true) }));

const calls: [how: string, where: unknown, open: boolean][] = [];
const note = (how: string) => (where: unknown) => calls.push([how, where, isDevPreviewEnabled()]);
const router = { push: note('push'), replace: note('replace') };

beforeEach(() => {
  jest.useFakeTimers();
  calls.length = 0;
  disableDevPreview();
});
afterEach(() => jest.useRealTimers());

test('a jump first opens the screens or gives them back to the session, then goes', () => {
  jumpToDevRoute('/nutrition', router);
  // The mode is already on while the router hasn't been called yet.
  expect([calls.length, isDevPreviewEnabled()]).toEqual([0, true]);
  jest.runAllTimers();
  jumpToOnboardingStep('06', router);
  jumpToWaitLab('slow', router);
  // Both waiting jumps have to go before the next one, which turns the preview off: otherwise they
  // would be noted with false.
  jest.runAllTimers();
  jumpToTesterStart(router);
  jest.runAllTimers();
  // Turned on again, so that the false noted for '/' is the work of that jump.
  enableDevPreview();
  jumpToDevRoute('/', router);
  jest.runAllTimers();
  expect(calls).toEqual([
    ['push', '/nutrition', true],
    ['push', '/onboarding?step=06', true],
    ['push', '/wait-lab?case=slow', true],
    ['replace', '/onboarding?step=04', false],
    ['replace', '/', false],
  ]);
});

test('an unknown address changes nothing', () => {
  // The throw comes before the mode is touched and before a timer is set.
  expect(() => jumpToDevRoute('/chat', router)).toThrow('[dev-preview] unknown debug route: /chat');
  jest.runAllTimers();
  expect([calls.length, isDevPreviewEnabled()]).toEqual([0, false]);
});

test('where the tools are closed, no screen opens that the session keeps closed', () => {
  // Used up by the one question that enabling the preview asks. The jump itself still goes.
  jest.mocked(isDevEnvironment).mockReturnValueOnce(false);
  jumpToDevRoute('/nutrition', router);
  jest.runAllTimers();
  expect(calls).toEqual([['push', '/nutrition', false]]);
});

test('the steps come by chapters', () => {
  const groups = onboardingStepGroups();
  expect(groups.map(({ steps }) => steps.map(({ id }) => id).join())).toEqual([
    '02,03,04,chapters',
    '06,05,07,12,08',
    '10,11',
    '09',
    '14',
  ]);
  expect([groups[0]?.label, groups[4]?.label]).toEqual(['לפני הפרקים', 'אחרי הפרקים']);
});
