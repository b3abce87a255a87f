import { useQuery } from '@tanstack/react-query';
import { act, render, renderHook } from '@testing-library/react-native';
import { EMPTY_GOAL_SET } from '@/contracts/intake/goals';
import { conversationRemovals, conversationsQuery } from '@/domain/chat/conversations';
import { useKycAnswers } from '@/domain/intake/useKycAnswers';
import { useJourney } from '@/domain/journey/useJourney';
import { favouriteRemovals, useFavoriteMeals } from '@/domain/meals/favourites/useFavoriteMeals';
import { useIdentitySave } from '@/domain/profile/useIdentitySave';
import { dayMoves } from '@/domain/program/changes/dayMoves';
import { reviewAnswers } from '@/domain/program/offers/reviewAnswers';
import { useTraining } from '@/domain/program/useTraining';
import { useProgress } from '@/domain/progress/useProgress';
import { useProgressWrites } from '@/domain/progress/useProgressWrites';
import { settledWorkouts } from '@/domain/workout/settledWorkouts';
import { queryKeys } from '@/session/query/queryKeys';
import { useBootstrap } from '@/session/query/useBootstrap';
import { useSessionObject } from '@/session/sessionObject';
import { useSession } from '@/session/useSession';
import { moment, pass } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import { SessionLife } from './inside/sessionLife';

const useHands = () => ({
  ...useIdentitySave(),
  ...useProgressWrites(),
  moveDay: useSessionObject(dayMoves),
  answerReview: useSessionObject(reviewAnswers),
  settleWorkout: useSessionObject(settledWorkouts),
  removeConversation: useSessionObject(conversationRemovals),
  removeFavourite: useSessionObject(favouriteRemovals),
});

function useShown() {
  const { api } = useSession();
  const training = useTraining().data;
  return {
    name: useBootstrap().data?.displayName,
    weight: [useProgress(30).data?.weight.at(-1)?.value, useJourney().data?.weight?.currentKg],
    isForStrength: useKycAnswers().data?.answers.b01?.goals.strength,
    days: training?.preferredTrainingDays,
    proposal: training?.reviewProposal,
    workouts: training?.trainingHistory?.entries.length,
    conversations: useQuery(conversationsQuery(api)).data?.length,
    favourites: useFavoriteMeals().data?.saved.length,
  };
}

const useAll = () => ({ ...useHands(), shown: useShown() });

const WRITES = [
  'profile.save',
  'progress.logWeight',
  'kyc.answers.save',
  'training.respondToReview',
  'workoutSession.discard',
  'chat.remove',
  'nutrition.removeFavoriteMeal',
];

test('what the app was closed over shows while the service takes nothing, and arrives whatever page is open', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const trainee = traineeWith('trained', 'reviewDue', 'talked', 'mealsToday');
  const app = await openApp(trainee);
  const { api } = app.session();
  const { meals } = await api.nutrition.daily({});
  await api.nutrition.saveFavoriteMeal({ mealId: meals[0]?.id ?? '' });
  const { result } = await renderHook(useAll, { wrapper: app.wrapper });
  await pass(1000);
  const { shown: before } = result.current;
  const { trainingHistory, localDate } = await api.training.current({});

  for (const procedure of WRITES)
    spoil({ procedure, effect: { kind: 'fail', status: 503, code: 'UNAVAILABLE' } });
  await act(() => {
    const hands = result.current;
    hands.saveProfile({ displayName: 'ליאור', sex: 'f' });
    hands.logWeight({ valueKg: 76 }).catch(() => {});
    hands.saveGoals({ goals: { ...EMPTY_GOAL_SET, strength: true }, rebuildRequested: false });
    hands.moveDay({
      days: before.days ?? [],
      sessionIndex: 1,
      day: 'wed',
      localDate,
      isMovedThisWeek: false,
    });
    hands.answerReview(before.proposal?.id ?? '', 'reject');
    hands.settleWorkout({ id: trainingHistory?.entries[0]?.id ?? '', isKept: false });
    hands.removeConversation(trainee.chat.conversations[0]?.id ?? '');
    hands.removeFavourite(trainee.nutrition.favorites[0]?.id ?? '');
  });
  await moment();

  const { wrapper } = await app.restart();
  const { result: anew } = await renderHook(useShown, { wrapper });
  await render(<SessionLife ready />, { wrapper });
  const done = {
    name: 'ליאור',
    weight: [76, 76],
    isForStrength: true,
    days: ['sun', 'wed', 'thu'],
    proposal: null,
    workouts: (before.workouts ?? 0) - 1,
    conversations: (before.conversations ?? 0) - 1,
    favourites: 0,
  };
  for (const ms of [500, 20_000, 60_000]) {
    await pass(ms);
    expect(anew.current).toEqual(done);
  }
  mend();
  await pass(600_000);
  expect(anew.current).toEqual(done);
  expect(trainee).toMatchObject({
    account: { displayName: 'ליאור' },
    answers: { b01: { goals: { strength: true } }, t02: { preferredDays: done.days } },
    training: { review: null },
    nutrition: { favorites: [] },
  });
  expect(trainee.weighIns.at(-1)?.valueKg).toBe(76);
  expect(trainee.chat.conversations).toHaveLength(done.conversations);
});

function refuse(procedure: string, ms: number) {
  spoil({ procedure, effect: { kind: 'delay', ms } });
  spoil({ procedure, effect: { kind: 'fail', status: 400, code: 'REFUSED' } });
}
const slowDown = (procedure: string) => spoil({ procedure, effect: { kind: 'delay', ms: 6000 } });

async function openPages() {
  const app = await openApp(traineeWith('trained'));
  const { result } = await renderHook(useAll, { wrapper: app.wrapper });
  await pass(1000);
  return { app, result, name: result.current.shown.name };
}
const NEW_NAME = { displayName: 'ליאור', sex: 'f' } as const;

test.each([
  ['only while a weigh-in is on its way', false],
  ['though the account is read while a weigh-in is on its way', true],
])('a name that is refused goes again %s, and the weight stays', async (_, isRead) => {
  const { app, result, name } = await openPages();
  refuse('profile.save', 1000);
  slowDown('progress.logWeight');
  await act(() => {
    result.current.saveProfile(NEW_NAME);
    result.current.logWeight({ valueKg: 76 });
  });
  if (isRead) await act(() => app.queryClient.refetchQueries({ queryKey: queryKeys.bootstrap }));
  expect(result.current.shown).toMatchObject({ name: 'ליאור', weight: [76, 76] });
  await pass(2000);
  expect(result.current.shown).toMatchObject({ name, weight: [76, 76] });
});

test('a name that is refused goes again while a weigh-in is on its way, also after another refusal', async () => {
  const { result, name } = await openPages();
  refuse('profile.save', 2000);
  refuse('progress.setMeasurementTracking', 500);
  slowDown('progress.logWeight');
  await act(() => void result.current.saveProfile(NEW_NAME));
  await act(() => void result.current.setMeasurementTracking({ enabled: false }));
  await pass(1000);
  await act(() => void result.current.logWeight({ valueKg: 76 }));
  await pass(2000);
  expect(result.current.shown).toMatchObject({ name, weight: [76, 76] });
});

test('a name that was refused doesn’t come back with the next press', async () => {
  const { result, name } = await openPages();
  refuse('profile.save', 1000);
  await act(() => {
    result.current.saveProfile(NEW_NAME);
    result.current.logWeight({ valueKg: 76 });
  });
  await pass(500);
  slowDown('bootstrap');
  slowDown('progress.setMeasurementTracking');
  await pass(1000);
  await act(() => void result.current.setMeasurementTracking({ enabled: false }));
  expect(result.current.shown.name).toBe(name);
});

test('a weigh-in that was corrected on its way shows as corrected, also when a name is refused after that', async () => {
  const { result, name } = await openPages();
  const effect = { kind: 'fail', status: 503, code: 'UNAVAILABLE' } as const;
  spoil({ procedure: 'progress.logWeight', effect, times: 1 });
  refuse('profile.save', 2000);
  slowDown('progress.setStepsGoal');
  await act(() => {
    const hands = result.current;
    hands.logWeight({ valueKg: 75 });
    hands.logWeight({ valueKg: 76 });
    hands.saveProfile(NEW_NAME);
    hands.setStepsGoal({ steps: 8000 });
  });
  await pass(4000);
  expect(result.current.shown).toMatchObject({ name, weight: [76, 76] });
});
