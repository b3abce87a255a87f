/*
 * Renders the focus screen against an opened test app, with the router and the stage mocked. What
 * the screen passes to the stage and where it sends the router are the two things checked. `show`
 * sets the route params before it renders, since the mocked params hook reads them during render,
 * and then waits for a condition.
 */
import { act, render, waitFor } from '@testing-library/react-native';
import { createSharedState, useSharedState } from '@/platform/sharedState';
import { queryKeys } from '@/session/query/queryKeys';
import { pass } from '@/testing/pass';
import { type OpenedApp, openApp, spoil, traineeWith } from '@/testing/trainee';
import { FocusScreen } from './focusScreen';
import type { FocusStage } from './stage/focusStage';

/**
 * Jest lifts `jest.mock` above the imports and lets a factory refer only to outer variables whose
 * names start with `mock`, so these names must keep that prefix.
 */
const mockRouter = {
  dismissTo: jest.fn(),
  dismissAll: jest.fn(),
  canDismiss: () => true,
  push: jest.fn(),
  setParams: jest.fn(),
};
/**
 * Shared state rather than a plain flag, so that a test can change the focus while the screen is
 * mounted and have it redraw.
 */
const mockFocus = { is: createSharedState(true), useState: useSharedState };
let mockParams: { session?: string; start?: string };
jest.mock('expo-router', () => ({
  useRouter: () => mockRouter,
  useLocalSearchParams: () => mockParams,
  useFocusEffect: () => {},
  useIsFocused: () => mockFocus.useState(mockFocus.is),
}));

const mockStage = jest.fn((_: Parameters<typeof FocusStage>[0]) => null);
// The arrow function puts off reading `mockStage` until the stage is drawn. The factory itself
// runs during the imports, before that constant has a value.
jest.mock('./stage/focusStage', () => ({
  FocusStage: (props: Parameters<typeof FocusStage>[0]) => mockStage(props),
}));
/**
 * The props of the latest draw, or undefined if the stage has not been drawn since the mocks were
 * last cleared.
 */
const stage = () => mockStage.mock.lastCall?.[0];

const left = (href: string) => () => expect(mockRouter.dismissTo).toHaveBeenCalledWith(href);

async function show({ wrapper }: OpenedApp, params: typeof mockParams, until: () => void) {
  mockParams = params;
  await render(<FocusScreen />, { wrapper });
  await waitFor(until);
}

beforeEach(() => jest.clearAllMocks());

test('a workout starts on arrival, goes on where it was left, and leads to its summary once', async () => {
  const app = await openApp(traineeWith('joined'));
  await show(app, { session: '0', start: '0' }, () => expect(stage()?.track.length).toBeGreaterThan(1));
  await waitFor(() => expect(mockRouter.setParams).toHaveBeenCalledWith({ start: undefined }));
  expect(mockRouter.dismissTo).not.toHaveBeenCalled();
  await act(() => stage()?.dispatch({ type: 'GO_TO_STATION', station: 1 }));

  const again = await app.restart();
  // Without this, `stage()` could still answer with props from before the restart.
  mockStage.mockClear();
  await show(again, { session: '0' }, () =>
    expect(stage()?.cursor).toMatchObject({ station: 1, phase: 'set' }),
  );
  await act(() => {
    stage()?.goToFinish();
    stage()?.goToFinish();
  });
  expect(mockRouter.push.mock.calls).toEqual([[{ pathname: '/workout/summary', params: { session: '0' } }]]);
});

test('it leaves when there is no workout, and says so when one was ended elsewhere, once nothing lies over it', async () => {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  await show(app, { session: '1' }, left('/workout?session=1'));
  expect(stage()).toBeUndefined();
  await app.kill();

  const later = await openApp(trainee);
  await show(later, { session: '0', start: '0' }, () => expect(stage()).toBeDefined());
  // The first half of the test has already called `dismissTo`, which would spoil the check below
  // that it was not called.
  mockRouter.dismissTo.mockClear();
  await act(() => mockFocus.is.set(false));
  spoil({ procedure: 'workoutSession.active', effect: { kind: 'answer', value: { session: null } } });
  await act(() => later.queryClient.refetchQueries({ queryKey: queryKeys.workoutSession }));
  await pass(1000);
  expect(mockRouter.dismissTo).not.toHaveBeenCalled();
  await act(() => mockFocus.is.set(true));
  await waitFor(left('/workout?session=0&left=closed-elsewhere'));
});
