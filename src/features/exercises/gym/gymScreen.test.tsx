/*
 * Drives the whole gym screen through its buttons, with a test app behind it. The tests cover a
 * save that fails once, a trainee with home equipment alone, and a dumbbell range that lacks its
 * step. Each waits for the assumed answer on the bars card first, since the cards are drawn before
 * the profile is there and a tap does nothing until then.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { currentDialog } from '@/platform/dialogs';
import { t } from '@/session/i18n/t';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { GymScreen } from './gymScreen';

// Jest lifts this above the imports, so the screen gets this router from the start.
jest.mock('expo-router', () => ({ useRouter: () => ({ canGoBack: () => true, back: jest.fn() }) }));

const TRAP = t('gym:bars.trap');
/**
 * Looks the button up anew on every call, as it may have been drawn again since.
 */
const save = () => fireEvent.press(screen.getByRole('button', { name: t('common:actions.save') }));
const cardReads = (text: string) =>
  waitFor(() => {
    // It lies under the sheet.
    const card = screen.getByTestId('gym-fact-bars', { includeHiddenElements: true });
    expect(card.props.accessibilityLabel).toContain(text);
  });

test('a fact is chosen, refused once, and then saved', async () => {
  const app = await openApp(traineeWith('joined'));
  await render(<GymScreen />, { wrapper: app.wrapper });
  await cardReads(t('gym:copy.assumptionAccessibility'));

  await fireEvent.press(screen.getByTestId('gym-fact-bars'));
  await fireEvent.press(screen.getByRole('button', { name: TRAP }));
  // Spoils a single save, so the second one below goes through.
  spoil({
    procedure: 'gym.save',
    effect: { kind: 'fail', status: 400, code: 'INVALID_GYM_CAPABILITY' },
    times: 1,
  });
  await save();
  await waitFor(() => expect(currentDialog()?.body).toBe(t('gym:copy.saveFailed')));
  // The refused choice hasn't reached the card, which still reads as assumed.
  await cardReads(t('gym:copy.assumptionAccessibility'));

  // Nothing is opened or chosen again: after a failure the sheet stays with its choices. The colon
  // ties the match to the start of the answer, right after the label.
  await save();
  await cardReads(`: ${TRAP}`);
  expect(
    (await app.session().api.gym.get()).locations.find(({ location }) => location === 'gym'),
  ).toMatchObject({
    capability: { bars: { state: 'present', value: ['trap'] } },
  });
});

test('who trains only at home is asked only about home', async () => {
  const trainee = traineeWith('joined');
  const { t01 } = trainee.answers;
  // Set before the app opens, so that the profile is made from the changed answers.
  trainee.answers.t01 = t01 && { ...t01, equipment: ['home_weights'] };
  const app = await openApp(trainee);
  await render(<GymScreen />, { wrapper: app.wrapper });
  await cardReads(t('gym:copy.assumptionAccessibility'));
  expect(screen.getByText(t('gym:copy.locations.home'), { exact: false })).toBeOnTheScreen();
  expect(screen.queryByRole('button', { name: t('gym:copy.locations.gym') })).toBeNull();
});

test('a range that is told isn’t lost: the step is asked for before it can be saved', async () => {
  const app = await openApp(traineeWith('joined'));
  await render(<GymScreen />, { wrapper: app.wrapper });
  await cardReads(t('gym:copy.assumptionAccessibility'));
  await fireEvent.press(screen.getByTestId('gym-fact-dumbbells'));
  const heavier = t('gym:copy.stepperIncrease', { label: t('gym:copy.rangeMin') });
  await fireEvent.press(screen.getByRole('button', { name: heavier }));
  // The range alone makes no patch, so there is nothing to save until a step is chosen.
  expect(screen.getByRole('button', { name: t('common:actions.save') })).toBeDisabled();
  await fireEvent.press(screen.getByRole('button', { name: t('gym:ladderPresets.every_2') }));
  await save();
  const dumbbells = async () =>
    (await app.session().api.gym.get()).locations.find(({ location }) => location === 'gym')?.capability
      .dumbbells;
  // Asks the service and not the screen, and asks again until the save has landed.
  await waitFor(async () =>
    expect(await dumbbells()).toMatchObject({ value: { minKg: 2, bands: [{ stepKg: 2 }] } }),
  );
});
