import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { currentDialog } from '@/platform/dialogs';
import { t } from '@/session/i18n/t';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { GymScreen } from './gymScreen';

jest.mock('expo-router', () => ({ useRouter: () => ({ canGoBack: () => true, back: jest.fn() }) }));

const TRAP = t('gym:bars.trap');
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
  spoil({
    procedure: 'gym.save',
    effect: { kind: 'fail', status: 400, code: 'INVALID_GYM_CAPABILITY' },
    times: 1,
  });
  await save();
  await waitFor(() => expect(currentDialog()?.body).toBe(t('gym:copy.saveFailed')));
  await cardReads(t('gym:copy.assumptionAccessibility'));

  await save();
  await cardReads(`: ${TRAP}`);
  expect(
    (await app.session().api.gym.get()).locations.find(({ location }) => location === 'gym'),
  ).toMatchObject({
    capability: { bars: { state: 'present', value: ['trap'] } },
  });
});
