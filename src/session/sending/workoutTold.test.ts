import { act, renderHook } from '@testing-library/react-native';
import type { TraineeApiClient } from '@/contracts/client';
import { prepareShortSession } from '@/domain/program/changes/prepareSession';
import { type ProgramImport, programImport } from '@/domain/program/import/programImport';
import { programRebuild } from '@/domain/program/rebuildProgram';
import { useLiveWorkout } from '@/domain/workout/cache/liveWorkout';
import { useStartCardio } from '@/domain/workout/cardio/useCardio';
import { endWorkout } from '@/domain/workout/flow/endWorkout';
import { useSessionObject } from '@/session/sessionObject';
import { useSession } from '@/session/useSession';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import type { Effect } from '../../../service/switches';

const useHands = () => ({
  api: useSession().api,
  workout: useLiveWorkout(),
  cardio: useStartCardio().mutateAsync,
  rebuild: useSessionObject(programRebuild),
  draft: useSessionObject(programImport),
});
type Hands = ReturnType<typeof useHands>;

async function changed(draft: ProgramImport) {
  await draft.confirm();
  return draft.state.get().flow.phase;
}
const short = (api: TraineeApiClient) => prepareShortSession(api, 1);

type Deed = [string, (hands: Hands) => Promise<unknown>, unknown];
const CHANGES: Deed[] = [
  ['another programme can be built', ({ rebuild }) => rebuild({ wishes: {} }), { status: 'active' }],
  ['the programme can be changed', ({ draft }) => changed(draft), 'activated'],
];

async function endUnheard(effect: Effect, procedure = '*') {
  const { wrapper } = await openApp(traineeWith('joined', 'runningWorkout'));
  const { result } = await renderHook(useHands, { wrapper });
  const { workout, draft } = result.current;
  const { session } = await act(() => workout.read());
  await act(() => draft.build('planEdit'));
  spoil({ procedure, effect });
  await act(() => endWorkout(workout, { sessionId: session?.id ?? '', effortRating: null }));
  return result.current;
}

test.each<Deed>([
  ['cardio can begin', ({ cardio }) => cardio({ templateId: 'steady' }), { status: 'strength_started' }],
  ['a session has a shorter form', ({ api }) => short(api), { status: 'armed', minutes: expect.any(Number) }],
  ...CHANGES,
])('%s right after a workout whose end the service hasn’t heard of', async (_, deed, outcome) => {
  const hands = await endUnheard({ kind: 'drop' });
  mend();
  expect(await act(() => deed(hands))).toEqual(outcome);
});

test.each(CHANGES)('%s while that end takes long to get through', async (_, deed, outcome) => {
  const hands = await endUnheard({ kind: 'delay', ms: 11_000 }, 'workoutSession.finish');
  mend();
  expect(await act(() => deed(hands))).toEqual(outcome);
});
