/*
 * Runs the hook against a replaced native module that writes down each call as a short text, so
 * that the test can compare whole sequences. The log holds both the card's calls and those of the
 * keep-alive, told apart by the module's name. One workout passes through running, paused and
 * foreign rests, a card that has gone, and its finish. Each check empties the log, so the steps
 * build on each other and can't be reordered.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { queryKeys } from '@/session/query/queryKeys';
import { dispatchRest } from '@/session/shell/restTimer';
import { moment } from '@/testing/pass';
import { openApp, traineeWith } from '@/testing/trainee';
import { useWorkoutCard } from './useWorkoutCard';

/** What the locked screen was asked for, in order. */
const mockAsked: string[] = [];
let mockIsThere = true;
jest.mock('@/platform/nativeModule', () => ({
  nativeModule(name: string) {
    const isCard = name === 'LiveActivity';
    const ask = async (...words: unknown[]) => {
      // An id of null drops out here, so reconciling with no workout reads just "only".
      mockAsked.push(words.filter(Boolean).join(' '));
      return mockIsThere;
    };
    return {
      isSupported: () => true,
      start: (payload?: { phase: string }) => ask(isCard ? 'start' : 'keep alive', payload?.phase),
      update: ({ phase }: { phase: string }) => ask('update', phase),
      end: () => ask(isCard ? 'end' : 'let go'),
      reconcile: (id: string | null) => ask('only', id),
      addListener: () => ({ remove() {} }),
    };
  },
}));

/**
 * Takes the entries out as it returns them: the next check sees only what came after.
 */
const said = () => mockAsked.splice(0);

test('one card goes through a workout and its rests, and leaves with it', async () => {
  const trainee = traineeWith('variedProgram', 'runningWorkout');
  const app = await openApp(trainee);
  const { unmount } = await renderHook(useWorkoutCard, { wrapper: app.wrapper });
  const { id, startedAt } = trainee.workouts.at(-1)?.session ?? { id: '', startedAt: '' };
  await waitFor(() => expect(mockAsked).toContain('keep alive'));
  await moment();
  expect(said()).toEqual(expect.arrayContaining([`only ${id}`, 'start training']));

  // The start of the session says to which workout a rest belongs.
  const rest = (sessionStartedAt: number | null) => {
    const context = { exerciseName: 'סקוואט', setOrdinal: 1, setTotal: 3, sessionStartedAt };
    return act(() => dispatchRest({ type: 'START_REST', restId: 'r', seconds: 60, context, at: Date.now() }));
  };
  await rest(Date.parse(startedAt));
  await act(() => dispatchRest({ type: 'PAUSE_RESUME_REST', at: Date.now() }));
  // That of another workout isn't shown.
  await rest(1);
  await moment();
  expect(said()).toEqual(['update running', 'update paused', 'update training']);

  // The next update is still written down but answered with false, so the card counts as gone and
  // the payload after it has to start a new one.
  mockIsThere = false;
  await rest(Date.parse(startedAt));
  await moment();
  mockIsThere = true;
  await act(() => dispatchRest({ type: 'END_REST' }));
  await moment();
  expect(said()).toEqual(['update running', 'start training']);

  await act(() => app.session().api.workoutSession.finish({ sessionId: id }));
  await act(() => app.queryClient.refetchQueries({ queryKey: queryKeys.workoutSession }));
  await moment();
  // Sorted, because the card and the keep-alive are let go by separate effects and their order
  // doesn't matter here.
  expect(said().sort()).toEqual(['end', 'let go', 'only']);
  await unmount();
});
