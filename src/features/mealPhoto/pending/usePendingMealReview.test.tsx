/*
 * Checks that a second request made while the first is still under way doesn't disturb the opened
 * draft. The hook runs against the test app with a delayed service answer.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { pass } from '@/testing/pass';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { openDraft } from '../../../../service/areas/nutrition/drafts';
import { usePendingMealReview } from './usePendingMealReview';

/**
 * One object for all renders: the hook's callback depends on the router, and a new one each time
 * would restart the effect.
 */
const mockRouter = {};
jest.mock('expo-router', () => ({
  useRouter: () => mockRouter,
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
}));

test('a draft that is slow to come opens once, however often it is asked for', async () => {
  const trainee = traineeWith('joined');
  const { id } = openDraft(trainee, { scenario: 'plain', readFrom: 'text', items: [], waits: true });
  const { wrapper } = await openApp(trainee);
  spoil({ procedure: 'nutrition.pendingMeal', effect: { kind: 'delay', ms: 200 } });
  const { result } = await renderHook(() => usePendingMealReview(id, true), { wrapper });
  await act(() => result.current.reload());
  await waitFor(() => expect(result.current.status).toBe('ready'));
  // Outlasts the 200 ms delay, so a late second answer would show in the status.
  await pass(300);
  expect(result.current.status).toBe('ready');
});
