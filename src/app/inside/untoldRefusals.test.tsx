/*
 * Checks who tells the trainee of a refused write: the screen that asked, while it is still there,
 * or else a toast raised through UntoldRefusals. Each test skips an exercise that the service will
 * refuse and then differs in what comes before the answer: the screen leaves, stays, or the whole
 * app restarts. UntoldRefusals draws nothing, so it can be rendered as a hook.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { liveWorkout } from '@/domain/workout/cache/liveWorkout';
import { useSkipExercise } from '@/features/workout/stage/useSkipExercise';
import { t } from '@/session/i18n/t';
import { objectOfSession } from '@/session/sessionObject';
import { shell } from '@/session/shell/shellState';
import { clearToast } from '@/session/shell/toasts';
import { moment } from '@/testing/pass';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { UntoldRefusals } from './untoldRefusals';

const TOLD = t('training:session.focus.edit.failed');

/** The trainee has skipped an exercise, and the service will refuse it. */
async function skipInVain() {
  const app = await openApp(traineeWith('joined'));
  await renderHook(UntoldRefusals, { wrapper: app.wrapper });
  const { writes } = objectOfSession(liveWorkout, app.session(), app.queryClient);
  const exercises = [{ slotIndex: 1, name: 'סקוואט', targetSets: 3 }];
  const { session } = await writes.start({ commandKey: 'start the workout', exercises });
  const stage = await renderHook(() => useSkipExercise(session.id), { wrapper: app.wrapper });
  const refusal = { kind: 'fail', status: 422, code: 'CONTRADICTORY_PROVENANCE' } as const;
  // Holds the answer back, so that a test can leave the screen or restart the app before the
  // refusal comes.
  spoil({ procedure: 'workoutSession.skipExercise', effect: { kind: 'delay', ms: 50 } });
  spoil({ procedure: 'workoutSession.skipExercise', effect: refusal });
  await act(() => stage.result.current.skip(session.exercises[0]?.id ?? '', true));
  return { app, stage };
}

// The toast store is shared by the tests: a toast left by the first would break the second and
// satisfy the third too early.
beforeEach(clearToast);

test('a refusal is told in passing once the trainee has left the screen where they asked', async () => {
  const { stage } = await skipInVain();
  await stage.unmount();
  await waitFor(() => expect(shell.get().toast).toBe(TOLD));
});

test('a refusal that its screen tells is told once', async () => {
  const { stage } = await skipInVain();
  await waitFor(() => expect(stage.result.current.failed).toBe(true));
  // Gives a second telling time to show up; read at once, the empty toast would prove little.
  await moment();
  expect(shell.get().toast).toBeNull();
});

test('a refusal is told also when the app was closed before it came', async () => {
  const { app } = await skipInVain();
  const again = await app.restart();
  await renderHook(UntoldRefusals, { wrapper: again.wrapper });
  // Called for its effect alone, as the result is not used: no workout screen is rendered after
  // the restart that would ask for this object.
  objectOfSession(liveWorkout, again.session(), again.queryClient);
  await waitFor(() => expect(shell.get().toast).toBe(TOLD));
});
