/*
 * Runs the recap screen against a test trainee and a service whose calls can be made to drop, fail
 * or lag. `lookBack` opens the last workout with a rating of 2, and the tests then act through the
 * buttons, the slider, the menu and the dialogs. They compare what the screen shows with the
 * trainee's own records, which change when the service accepts something. The router, the screen
 * layout and the menu are replaced by mocks.
 */
import { act, configure, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { currentDialog } from '@/platform/dialogs';
import { t } from '@/session/i18n/t';
import { queryKeys } from '@/session/query/queryKeys';
import { moment } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import type { OverflowMenuProps } from '@/ui/chrome/overflowMenu';
import type { ScreenLayoutProps } from '@/ui/chrome/screenLayout';
import type { HeaderScrollState } from '@/ui/chrome/useHeaderScroll';
import { RecapScreen } from './recapScreen';

/**
 * With `canGoBack` false, leaving the screen has to go through `replace`, which the deletion test
 * waits for.
 */
const mockRouter = { back: jest.fn(), canGoBack: () => false, replace: jest.fn() };
/**
 * Jest lifts `jest.mock` above the imports and lets its factories use outer variables only if
 * their names begin with `mock`.
 */
let mockParams: { session?: string };
jest.mock('expo-router', () => ({
  useRouter: () => mockRouter,
  useLocalSearchParams: () => mockParams,
}));
// Without its scrolling, which needs a phone.
jest.mock('@/ui/chrome/screenLayout', () => ({
  ScreenLayout: ({ header, children }: ScreenLayoutProps) => (
    <>
      {header?.({} as HeaderScrollState)}
      {children}
    </>
  ),
}));
// Its panel opens in the app's root.
const mockMenu = jest.fn((_: OverflowMenuProps) => null);
// The arrow reads `mockMenu` at render time. Passing it directly would read it while the imports
// are loading, before it has a value.
jest.mock('@/ui/chrome/overflowMenu', () => ({
  OverflowMenu: (props: OverflowMenuProps) => mockMenu(props),
}));

// One test waits for an answer that is delayed by 1500 ms, longer than the library's default of
// one second.
configure({ asyncUtilTimeout: 5000 });
// Clears the calls but keeps the implementations. Without it `lastCall` and `not.toHaveBeenCalled`
// would see the calls of earlier tests.
beforeEach(() => jest.clearAllMocks());

async function lookBack() {
  const trainee = traineeWith('trained');
  const last = trainee.workouts.at(-1)?.session;
  if (!last) throw new Error('nothing was trained');
  Object.assign(last, { effortRating: 2, effortRatingSource: 'user' });
  mockParams = { session: last.id };
  const app = await openApp(trainee);
  // What the trainee once put away is kept beside the training.
  app.queryClient.setQueryData(queryKeys.stalePlanDismissed, 'an old programme');
  await render(<RecapScreen />, { wrapper: app.wrapper });
  return { trainee, last, app };
}

const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));

/**
 * One round of edit, a step up and save, so each call raises the shown rating by 1.
 */
async function rateHarder() {
  await press('עריכה');
  await fireEvent(screen.getByTestId('effort-slider'), 'accessibilityAction', {
    nativeEvent: { actionName: 'increment' },
  });
  await press('שמירה');
}
/**
 * The slider sits in a closed accordion after saving, so hidden elements have to be included.
 */
const shownRating = () => screen.getByTestId('effort-slider', { includeHiddenElements: true });

test('another rating shows at once, is kept while there is no connection, and falls back when refused', async () => {
  const { last } = await lookBack();
  await screen.findByRole('button', { name: 'עריכה' });
  // Only the first call is dropped, so the rating can still arrive and the record becomes 3.
  spoil({ effect: { kind: 'drop' }, times: 1 });
  await rateHarder();
  expect(shownRating()).toHaveAccessibilityValue({ now: 3 });
  await waitFor(() => expect(last.effortRating).toBe(3));

  mend();
  spoil({
    procedure: 'workoutSession.rate',
    effect: { kind: 'fail', status: 404, code: 'SESSION_NOT_FOUND' },
  });
  await rateHarder();
  // The refused step went from 3 to 4, so falling back means 3, the last accepted rating, and not
  // the 2 from the start.
  await waitFor(() => expect(shownRating()).toHaveAccessibilityValue({ now: 3 }));
  expect(last.effortRating).toBe(3);
});

test('a rating that is changed while the first one is on its way stays changed', async () => {
  const { last } = await lookBack();
  await screen.findByRole('button', { name: 'עריכה' });
  spoil({ procedure: 'workoutSession.rate', effect: { kind: 'delay', ms: 300 }, times: 1 });
  await rateHarder();
  await moment();
  // The second answer takes much longer than the first, which leaves a gap where the service holds
  // 3 while the trainee has already chosen 4.
  spoil({ procedure: 'workoutSession.rate', effect: { kind: 'delay', ms: 1500 } });
  await rateHarder();
  await waitFor(() => expect(last.effortRating).toBe(3));
  await moment();
  // The answer to the first rating must not pull the slider back to 3.
  expect(shownRating()).toHaveAccessibilityValue({ now: 4 });
  await waitFor(() => expect(last.effortRating).toBe(4));
});

test('a rating that hasn’t reached the service yet is still there when the app is opened again', async () => {
  const { app } = await lookBack();
  spoil({ procedure: 'workoutSession.rate', effect: { kind: 'drop' } });
  await rateHarder();
  await moment();
  // Unmounting and restarting drops the screen's own state, so the 3 can't come from there.
  await screen.unmount();
  const { wrapper } = await app.restart();
  await render(<RecapScreen />, { wrapper });
  await waitFor(() => expect(shownRating()).toHaveAccessibilityValue({ now: 3 }));
});

test('a workout is deleted alone and only after a question, and bad news follows the trainee', async () => {
  const { trainee, last } = await lookBack();
  // The copy differs only in its id and goes to the front, so `last` stays last and a deletion
  // that matched on anything but the id would show.
  const sameAgain = structuredClone(trainee.workouts.slice(-1));
  for (const { session } of sameAgain) session.id = 'the other try of this week';
  trainee.workouts.unshift(...sameAgain);
  await waitFor(() => expect(mockMenu).toHaveBeenCalled());
  await act(() => {
    mockMenu.mock.lastCall?.[0].items[0]?.onPress();
  });
  spoil({
    procedure: 'workoutSession.discard',
    effect: { kind: 'fail', status: 409, code: 'CONFLICT' },
    times: 1,
  });
  await act(() => currentDialog()?.choose('confirm'));
  // The screen is left although the deletion is going to be refused; the dialog comes afterwards.
  await waitFor(() => expect(mockRouter.replace).toHaveBeenCalledWith('/training'));
  await waitFor(() => expect(currentDialog()?.title).toBe('האימון לא נמחק. אפשר לנסות שוב.'));
  expect(trainee.workouts).toContainEqual(expect.objectContaining({ session: last }));
  await act(() => currentDialog()?.choose('close'));

  // The mocked router leaves the screen mounted, so the same menu item can be used again. The
  // failure was set for one call, and this time the deletion goes through.
  await act(() => {
    mockMenu.mock.lastCall?.[0].items[0]?.onPress();
  });
  await act(() => currentDialog()?.choose('confirm'));
  await waitFor(() => expect(trainee.workouts.some(({ session }) => session === last)).toBe(false));
  expect(trainee.workouts).toEqual(expect.arrayContaining(sameAgain));
});

// Covers both ways to be gone: no id in the route, and an id that the trainee has no workout for.
test.each([undefined, '1a900000-0000-4000-8000-00000000dead'])(
  'a workout that isn’t there (%s) is no failed connection, and there is nothing to delete',
  async (session) => {
    mockParams = { session };
    const app = await openApp(traineeWith('trained'));
    await render(<RecapScreen />, { wrapper: app.wrapper });
    const said = await screen.findByText(t('training:session.recapGoneTitle'), { exact: false });
    expect(said).toBeVisible();
    expect(mockMenu).not.toHaveBeenCalled();
  },
);
