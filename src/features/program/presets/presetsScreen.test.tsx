/*
 * Runs the presets screen against a test app with a joined trainee, and judges it mainly by the
 * route parameters that the preview button pushes. The helpers find elements by test id and wait
 * for them, so a test can press on while answers are still coming in. One test follows demand,
 * days and split through a change and back, one checks that incomplete answers hold the button,
 * and one recovers from a dropped connection.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { ProgramPresetsScreen } from './presetsScreen';

/**
 * The mock prefix is needed: Jest lifts jest.mock above the imports and lets its factory refer
 * only to outside variables named this way.
 */
const mockRouter = { push: jest.fn(), canGoBack: () => true, back: jest.fn() };
jest.mock('expo-router', () => ({ useRouter: () => mockRouter }));

// Clears the recorded calls, so that lastCall in previewed can't come from an earlier test.
beforeEach(() => jest.clearAllMocks());

async function openPresets() {
  const app = await openApp(traineeWith('joined'));
  await render(<ProgramPresetsScreen />, { wrapper: app.wrapper });
}
const press = async (testID: string) => fireEvent.press(await screen.findByTestId(testID));
/**
 * Moves the slider one step through its accessibility action, which needs no drag or layout sizes.
 */
const raise = async () =>
  fireEvent(await screen.findByTestId('effort-slider'), 'accessibilityAction', {
    nativeEvent: { actionName: 'increment' },
  });
const previewed = async () => {
  await press('program-presets-preview');
  return mockRouter.push.mock.lastCall?.[0].params;
};

test('the readout follows the thumb, and the preview gets all that was changed', async () => {
  await openPresets();
  await raise();
  expect(await screen.findByTestId('demand-readout')).toBeOnTheScreen();
  expect(await previewed()).toEqual({ split: 'full_body_2_4', demand: '1' });

  // A day more, and a split that fits only then.
  await press('program-presets-day-fri');
  await press('program-preset-upper_lower_4');
  expect(await previewed()).toEqual({
    split: 'upper_lower_4',
    demand: '1',
    days: '4',
    weekdays: 'sun,tue,thu,fri',
  });

  // Back to three days: the split gives way, and nothing is left of the change.
  await press('program-presets-day-fri');
  // The day count has to settle before the list is asked for again, so the row goes some time
  // after the press.
  await waitFor(() => expect(screen.queryByTestId('program-preset-upper_lower_4')).toBeNull());
  expect(await previewed()).toEqual({ split: 'full_body_2_4', demand: '1' });
});

test('an answer that another level leaves open has to be given first', async () => {
  await openPresets();
  await screen.findByTestId('effort-slider');
  await press('program-presets-answers');
  await fireEvent.press(await screen.findByRole('button', { name: 'מתחילה' }));
  await fireEvent.press(screen.getByRole('button', { name: 'בלי ניסיון' }));
  await fireEvent.press(screen.getByRole('button', { name: 'מתקדמת' }));
  // The answers sheet is still open over the page, so the query has to take in hidden elements to
  // find the button.
  expect(screen.getByTestId('program-presets-preview', { includeHiddenElements: true })).toBeDisabled();
});

test('without a connection the presets can be asked for again', async () => {
  spoil({ procedure: 'training.previewProgram', effect: { kind: 'drop' } });
  await openPresets();
  const retry = await screen.findByRole('button', { name: 'לנסות שוב' });
  // The connection must be restored before the press, or the retry would be dropped too.
  mend();
  await fireEvent.press(retry);
  expect(await screen.findByTestId('program-preset-full_body_2_4')).toBeOnTheScreen();
});
