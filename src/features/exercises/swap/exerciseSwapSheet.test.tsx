/*
 * Takes one running workout through three swaps against a test service: one that is refused, one
 * made without a connection, and one that is refused first and then goes through. The steps build
 * on each other, since each starts from the exercise that the former left in the slot. Failures
 * are switched on with spoil and off with mend, so their order matters.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { liveWorkout } from '@/domain/workout/cache/liveWorkout';
import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';
import { t } from '@/session/i18n/t';
import { objectOfSession } from '@/session/sessionObject';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { Text } from '@/ui/kit/text/text';
import { ExerciseSwapSheet } from './exerciseSwapSheet';

/** A workout of one exercise, with its swap sheet. */
function Workout() {
  // Read from the live session and not kept in the test, so the texts below show what the cache
  // holds at the moment.
  const [slot] = useActiveWorkoutSession().data?.session?.exercises ?? [];
  const [open, setOpen] = useState(true);
  if (!slot) return null;
  return (
    <>
      <Text testID="performed">{slot.performedName}</Text>
      <Text testID="known">{[slot.equipment, slot.muscleGroup, slot.targetReps].join()}</Text>
      <Text testID="again" onPress={() => setOpen(true)} />
      <ExerciseSwapSheet
        open={open}
        sessionExerciseId={slot.id}
        currentName={slot.performedName}
        onClose={() => setOpen(false)}
      />
    </>
  );
}

/**
 * An open sheet can hide what lies behind it from the queries, hence the hidden elements are
 * included.
 */
const performed = () => screen.getByTestId('performed', { includeHiddenElements: true });

test('a swap shows at once, and comes back when the service refuses it', async () => {
  const app = await openApp(traineeWith('joined'));
  const { api } = app.session();
  const palette = await api.exercisePalette.list({});
  const candidates = palette.kind === 'available' ? palette.candidates : [];
  const plank = candidates.find(({ holdSeconds }) => holdSeconds !== null);
  // The plank has a hold in seconds and these two have none. Swapping the plank for one of them
  // must therefore change the target from seconds to repetitions as well.
  const [other, third] = candidates.filter(({ holdSeconds }) => holdSeconds === null);
  // Fails with a clear message if the palette lacks one of the three, and narrows the types for
  // the rest of the test.
  if (!plank || !other || !third) throw new Error('no palette');
  // Has to come before the render, so that there is a running workout with a slot to swap.
  await api.workoutSession.start({
    commandKey: 'swap-test',
    exercises: [{ slotIndex: 1, exerciseId: plank.exerciseId, name: plank.nameHe }],
  });
  await render(<Workout />, { wrapper: app.wrapper });

  // Needs an open sheet. The row is awaited because the candidates may still be loading; the
  // confirming button is there by then.
  const pick = async ({ index } = other) => {
    await fireEvent.press(await screen.findByTestId(`program-import-select-${index}`));
    await fireEvent.press(screen.getByTestId('program-builder-add-picked'));
  };
  const refusal = { kind: 'fail', status: 422, code: 'SWAP_EXCLUDED' } as const;
  spoil({ procedure: 'workoutSession.swap', effect: refusal });
  await pick();
  await screen.findByText(t('training:swap.refused.excluded'), { exact: false });
  // The plank is back in the slot, so the swap shown in advance was undone.
  expect(performed()).toHaveTextContent(plank.nameHe, { exact: false });

  mend();
  // Without a connection the phone knows, too, what it trains, and that nobody does it for the seconds of a plank.
  spoil({ procedure: 'workoutSession.swap', effect: { kind: 'drop' } });
  // The pick closed the picker and the refusal opened its notice, so the notice is dismissed first
  // and the picker then opened again.
  await fireEvent.press(screen.getByTestId('swap-refusal-ack'));
  await fireEvent.press(screen.getByTestId('again', { includeHiddenElements: true }));
  await pick();
  await waitFor(() => expect(performed()).toHaveTextContent(other.nameHe, { exact: false }));
  // Built in the same order as the text on the screen: equipment, first muscle, and 8 as the
  // repetitions.
  const known = [other.implement, other.muscles[0], 8].join();
  expect(screen.getByTestId('known')).toHaveTextContent(known, { exact: false });
  mend();
  // Asks the service and not the screen, which had shown the new name before anything was sent.
  await waitFor(async () => {
    const { session } = await api.workoutSession.active();
    expect(session?.exercises[0]?.performedExerciseId).toBe(other.exerciseId);
  });

  // What is sent once more may go through.
  spoil({ procedure: 'workoutSession.swap', effect: refusal, times: 1 });
  await fireEvent.press(screen.getByTestId('again', { includeHiddenElements: true }));
  await pick(third);
  await screen.findByTestId('swap-refusal-ack');
  // Reaches the same workout's writes from outside of the sheet, as a later sending would.
  const { writes, shown } = objectOfSession(liveWorkout, app.session(), app.queryClient);
  const session = shown.get()?.session;
  const target = { kind: 'catalogue', exerciseId: third.exerciseId, name: third.nameHe } as const;
  await act(() =>
    writes.swap({ sessionId: session?.id ?? '', sessionExerciseId: session?.exercises[0]?.id ?? '', target }),
  );
  // Nobody pressed the acknowledgement: the notice goes because the slot now holds the very
  // exercise that was refused.
  await waitFor(() => expect(screen.queryByTestId('swap-refusal-ack')).toBeNull());
});
