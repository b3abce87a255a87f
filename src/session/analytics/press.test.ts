/*
 * Checks which name a press is recorded under, with emphasis on the cases that must give null, and
 * then the events that `trackPress` sends. The tracker is replaced by a mock, so nothing is stored
 * or posted.
 */
import { type PressKind, type PressNames, pressTarget, trackPress, withPressTracking } from './press';
import { analytics } from './tracker';

// The screen has to be one of the settings, or the switch below would record `ui_pressed` without
// `setting_changed`.
jest.mock('./tracker', () => ({ analytics: { track: jest.fn(), currentScreen: () => '/settings' } }));

const track = jest.mocked(analytics.track);

// Each row gives the title, the names on the control, its kind, the screen and the expected
// target. The screen decides between the strict rules of a form and the looser ones elsewhere.
test.each<[string, PressNames, PressKind, string, string | null]>([
  ['an own id comes first', { analyticsId: 'add', testID: 'x' }, 'chip', '/onboarding', 'add'],
  [
    'an action of a form',
    { testID: 'program-builder-continue' },
    'button',
    '/onboarding',
    'program-builder-continue',
  ],
  ['an answer in a form', { testID: 'goal-lose-weight' }, 'button', '/onboarding/b01', null],
  ['an answer that only begins alike', { testID: 'onboarding-primary-touch' }, 'button', '/onboarding', null],
  ['a route that only begins alike', { testID: 'goal' }, 'button', '/onboardings', 'goal'],
  ['a row is never named by its words', { accessibilityLabel: 'שמירה' }, 'row', '/today', null],
  ['a common text', { accessibilityLabel: ' שמירה ' }, 'button', '/today', 'common:actions.save'],
  ['words of the trainee', { accessibilityLabel: 'הסלט של סבתא' }, 'button', '/today', null],
])('%s', (_, props, kind, screen, target) => {
  expect(pressTarget(props, kind, screen)).toBe(target);
});

test('a switch among the settings also tells the setting', () => {
  trackPress({ testID: 'usage-switch' }, 'switch', { on: false });
  expect(track.mock.calls).toEqual([
    ['ui_pressed', { kind: 'switch', on: false }, { target: 'usage-switch' }],
    ['setting_changed', { setting: 'usage-switch', on: false }],
  ]);
});

test('a control without a handler stays without one', () => {
  expect(withPressTracking(undefined, {}, 'button')).toBeUndefined();
});
