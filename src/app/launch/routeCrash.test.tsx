/*
 * Draws the crash screen three times with two errors and expects one pair of events for each
 * error. The first is told by its own `code`, the second, which has none, by its name.
 */
import { render } from '@testing-library/react-native';
import { analytics } from '@/session/analytics/tracker';
import { RouteCrash } from './routeCrash';

test('each crash is told once, however often its screen is drawn', async () => {
  const crash = (error: Error) => <RouteCrash error={error} retry={async () => {}} />;
  const first = Object.assign(new Error('boom'), { code: 'NO_PLAN' });
  const { rerender } = await render(crash(first));
  // The same error object, so the effect stays still.
  await rerender(crash(first));
  await rerender(crash(new TypeError('boom again')));
  const told = (code: string) => [
    ['client_error', { source: 'render', fatal: false, code }],
    ['error_shown', { code: 'route_error_boundary' }],
  ];
  expect(jest.mocked(analytics.track).mock.calls).toEqual([...told('NO_PLAN'), ...told('TypeError')]);
});
