import { act, renderHook, waitFor } from '@testing-library/react-native';
import { useSessionObject } from '@/session/sessionObject';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { usePlanEdit } from './edit/usePlanEdit';
import { programRebuild } from './rebuildProgram';
import { useTraining } from './useTraining';

// Both rebuilds carry the same wishes, so the second one first looks whether the lost one was
// carried out. The edit in between must not pass for its result.
test('a programme that was only edited since isn’t taken for the one that a lost request asked for', async () => {
  const trainee = traineeWith('joined');
  const { wrapper } = await openApp(trainee);
  const { result } = await renderHook(
    () => {
      const plan = useTraining().data?.program;
      const edit = usePlanEdit({ sessions: plan?.sessions ?? [], sessionIndex: 0 });
      return { plan, edit, rebuild: useSessionObject(programRebuild) };
    },
    { wrapper },
  );
  // Without a plan the rebuild would go out with no planId, and there would be no session to edit.
  await waitFor(() => expect(result.current.plan).toBeTruthy());
  const rebuild = () => result.current.rebuild({ wishes: {}, planId: result.current.plan?.id });
  spoil({ effect: { kind: 'drop' } });
  await act(() => expect(rebuild()).rejects.toThrow());
  mend();

  const session = result.current.plan?.sessions[0];
  const name = session?.exercises.at(-1)?.name ?? '';
  // Points at the last exercise of the session, so the index is its length less one.
  const line = { name, prepKind: null, index: (session?.exercises.length ?? 0) - 1 };
  await act(async () => session && result.current.edit.save({ kind: 'remove', line }, session));
  await act(rebuild);
  // This source shows that a programme was built after the edit, and the edited one wasn't
  // accepted in its place.
  expect(trainee.training.plan?.program.source).toBe('onboarding');
});
