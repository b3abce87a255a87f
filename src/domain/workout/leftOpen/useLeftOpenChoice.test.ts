/*
 * Plays through resuming a left-open workout against the test app: once while an earlier answer
 * still waits for its undo to run out, and once after the programme has been rebuilt. Both look at
 * the toast, and the first also at the workout as it is stored.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { deviceToday } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import { shell } from '@/session/shell/shellState';
import { pass } from '@/testing/pass';
import { openApp, traineeWith } from '@/testing/trainee';
import { useLeftOpenChoice } from './useLeftOpenChoice';
import { useLeftOpenWorkout, useResumePartial } from './useLeftOpenWorkout';

// Jest lifts this above the imports. The screen counts as focused, so a successful resume goes on
// to push its route.
jest.mock('expo-router', () => ({
  useRouter: () => ({ push: jest.fn() }),
  useNavigation: () => ({ isFocused: () => true }),
}));

const ZONE = 'Asia/Jerusalem';

test.each(['keep', 'discard'] as const)(
  'who goes on from another page with a workout left open, after "%s", keeps it with its sets',
  async (answer) => {
    const trainee = traineeWith('joined', 'leftOpenWorkout');
    const left = trainee.workouts.at(-1)?.session;
    const sets = left?.workingSetCount;
    const { wrapper } = await openApp(trainee);
    // The hooks of both pages share one wrapper, and with it the held answer. That is how resuming
    // on one page can take back what was said on the other.
    const { result } = await renderHook(
      () => ({
        training: useLeftOpenChoice(null, deviceToday(ZONE), ZONE),
        today: useLeftOpenWorkout(ZONE),
        resume: useResumePartial(left?.id).resume,
      }),
      { wrapper },
    );
    // Until the workout has loaded, an answer would return without doing anything.
    await waitFor(() => expect(result.current.training.leftOpen).not.toBeNull());
    await act(() => result.current.training[answer]());
    // The answer hides the workout at once, before any request has been sent for it.
    expect(result.current.today.pending).toBeNull();
    await act(() => result.current.resume(null));
    // Longer than the undo would have stood.
    await pass(10_000);
    expect(shell.get().toast).toBeNull();
    expect(trainee.workouts.at(-1)?.session).toMatchObject({
      id: left?.id,
      status: 'in_progress',
      workingSetCount: sets,
    });
  },
);

test('a workout of an earlier programme can’t be gone on with, and its trainee hears why', async () => {
  const trainee = traineeWith('joined', 'leftOpenWorkout');
  const { wrapper, session } = await openApp(trainee);
  const { result } = await renderHook(() => useResumePartial(trainee.workouts.at(-1)?.session.id), {
    wrapper,
  });
  // The hook got its session id before the rebuild, so it now resumes a workout of the superseded
  // programme.
  await session().api.training.rebuildProgram({});
  await act(() => result.current.resume(null));
  await waitFor(() => expect(shell.get().toast).toBe(t('training:session.resumeSuperseded')));
});
