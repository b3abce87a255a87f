/*
 * Drives `useIdentitySave` against a test service whose procedures are spoiled with delays,
 * refusals, lost answers and dropped calls. The tests press a save and compare what the query
 * cache shows, what the hook tells and what the trainee's record at the service holds in the end.
 * `open` gives a fresh app, `openAgain` one that was restarted while a name was still unsent.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { TraineeBootstrap } from '@/contracts/account/bootstrap';
import type { TraineeProfileSaveInput } from '@/contracts/account/profile';
import { EMPTY_GOAL_SET } from '@/contracts/intake/goals';
import { t } from '@/session/i18n/t';
import { queryKeys } from '@/session/query/queryKeys';
import { shell } from '@/session/shell/shellState';
import { moment, pass } from '@/testing/pass';
import { mend, openApp, spoil, traineeWith } from '@/testing/trainee';
import type { Effect } from '../../../service/switches';
import { useIdentitySave } from './useIdentitySave';

const REFUSED = { kind: 'fail', status: 400, code: 'INVALID_PROFILE' } as const;
const FAILED = t('app:profile.identity.saveFailed');
const THROTTLED = { kind: 'fail', status: 429, code: 'GENERATION_THROTTLED' } as const;
const STRONG = { ...EMPTY_GOAL_SET, strength: true };

async function open() {
  const trainee = traineeWith('joined');
  const app = await openApp(trainee);
  const { result, unmount } = await renderHook(useIdentitySave, { wrapper: app.wrapper });
  return {
    trainee,
    app,
    result,
    unmount,
    // A function, so that each call reads the cache as it is at that moment.
    shown: () => app.queryClient.getQueryData<TraineeBootstrap>(queryKeys.bootstrap),
    settled: () => waitFor(() => expect(result.current.saving).toBe(false)),
  };
}

/**
 * The delay of a second leaves time to see the new name on the screen before the refusal takes it
 * back.
 */
function refuseLate() {
  spoil({ procedure: 'profile.save', effect: { kind: 'delay', ms: 1000 }, times: 1 });
  spoil({ procedure: 'profile.save', effect: REFUSED, times: 1 });
}

test('a name shows at once, goes back when it is refused, and is saved the next time', async () => {
  const { trainee, result, shown, settled } = await open();
  const lior = { displayName: 'ליאור', sex: 'f', gender: 'neutral' } as const;
  refuseLate();
  // `saveProfile` is a `mutate` and gives no promise, so `act` is over before the service has
  // answered.
  await act(() => result.current.saveProfile(lior));
  // What is sent as `gender` is held as `addressGender`.
  expect(shown()).toMatchObject({ displayName: 'ליאור', addressGender: 'neutral' });
  await waitFor(() => expect(result.current.saveError).toBe(FAILED));
  expect(shown()).toMatchObject({ displayName: 'נועה', addressGender: 'feminine' });
  await settled();

  // Here the save arrives and only its answer is lost, so sending it again must end as a success,
  // without an error on the way.
  spoil({ procedure: 'profile.save', effect: { kind: 'loseAnswer' }, times: 1 });
  await act(() => result.current.saveProfile({ displayName: 'ליאור', sex: 'f' }));
  expect(result.current.saveError).toBeNull();
  await settled();
  expect(result.current.saveError).toBeNull();
  // Who chooses no form of address keeps theirs.
  expect(trainee.account).toMatchObject({ displayName: 'ליאור', addressGender: 'feminine' });
});

test('another form of address leaves the name that another phone has given since, also on a slow line', async () => {
  const { trainee, result } = await open();
  // Changed at the service alone: this phone still holds the old name.
  trainee.account.displayName = 'רות';
  spoil({ effect: { kind: 'delay', ms: 5000 } });
  // The name is the one this phone shows, so only the form of address counts as a change. Sending
  // the held name as it is would undo the one given elsewhere.
  await act(() => result.current.saveProfile({ displayName: 'נועה', sex: 'f', gender: 'neutral' }));
  // The delay is bound to no procedure, so a look at the service and the save after it take 5
  // seconds each. Hence the long timeout.
  await waitFor(() => expect(result.current.saving).toBe(false), { timeout: 60_000 });
  expect(result.current.saveError).toBeNull();
  expect(trainee.account).toMatchObject({ displayName: 'רות', addressGender: 'neutral' });
});

test('who has left the page meanwhile still hears of a refusal', async () => {
  const { unmount, result } = await open();
  refuseLate();
  await act(() => result.current.saveProfile({ displayName: 'ליאור', sex: 'f' }));
  // The hook is gone before the delayed refusal comes, so the text can't go to `saveError` and has
  // to become a toast.
  await unmount();
  await waitFor(() => expect(shell.get().toast).toBe(FAILED));
});

test('a refusal that comes after somebody else has signed in changes nothing of theirs', async () => {
  const { app, result, shown } = await open();
  refuseLate();
  await act(() => result.current.saveProfile({ displayName: 'ליאור', sex: 'f' }));
  await act(() => app.session().logout());
  const next = { displayName: 'דנה' } as TraineeBootstrap;
  // Somebody else's data takes the place while the refusal is still on its way.
  app.queryClient.setQueryData(queryKeys.bootstrap, next);
  await waitFor(() => expect(result.current.saving).toBe(false));
  // `toBe` asks for the very same object, so going back to the old name, or merging anything into
  // `next`, would fail.
  expect(shown()).toBe(next);
  expect(result.current.saveError).toBeNull();
});

const LIOR = { displayName: 'ליאור', sex: 'f' } as const;

/** The app, opened again after it was closed over a new name, on a line that still doesn't take it. */
async function openAgain() {
  const { trainee, app, result } = await open();
  // No number of times is given: the saves are dropped until `mend` is called.
  spoil({ procedure: 'profile.save', effect: { kind: 'drop' } });
  await act(() => result.current.saveProfile(LIOR));
  await moment();
  const again = await app.restart();
  await again.arrive();
  return { trainee, app: again, ...(await renderHook(useIdentitySave, { wrapper: again.wrapper })) };
}

test.each([
  ['another name', { ...LIOR, displayName: 'רות' }],
  ['another form of address', { ...LIOR, gender: 'neutral' as const }],
])('a name that an earlier run has left never comes after %s, nor gets lost by it', async (_, newer) => {
  const { trainee, result } = await openAgain();
  await pass(500);
  await act(() => result.current.saveProfile(newer));
  await pass(3000);
  mend();
  // Ten minutes for whatever still waits to be sent. If the older name came after the newer one,
  // it would stand in the account now.
  await pass(600_000);
  // The case that names no form of address expects `feminine`, which the trainee had from the
  // start.
  const { gender = 'feminine', displayName }: TraineeProfileSaveInput = newer;
  expect(trainee.account).toMatchObject({ displayName, addressGender: gender });
});

test('what is pressed shows, whatever an earlier run has left', async () => {
  const { app, result } = await openAgain();
  await pass(20_000);
  await act(() => result.current.saveProfile({ ...LIOR, displayName: 'רות' }));
  await moment();
  expect(app.queryClient.getQueryData(queryKeys.bootstrap)).toMatchObject({ displayName: 'רות' });
});

// A row holds the end of the title, whether a rebuild is asked for, what goes wrong with it, and
// the outcome. In the last row the goals are saved and an error is told all the same, as the
// rebuild only begins after the goals have arrived.
test.each<[string, boolean, Effect | null, { isRebuilt: boolean; error: string | null }]>([
  ['keep the programme where that is wished', false, null, { isRebuilt: false, error: null }],
  ['get a new programme', true, null, { isRebuilt: true, error: null }],
  [
    'get a new programme once, though the answer is lost',
    true,
    { kind: 'loseAnswer' },
    { isRebuilt: true, error: null },
  ],
  ['are saved though the programme can’t be built now', true, THROTTLED, { isRebuilt: false, error: FAILED }],
])('new goals %s', async (_, rebuildRequested, effect, { isRebuilt, error }) => {
  const { trainee, result, settled } = await open();
  // Taken before the press, since a rebuild is known by the changed id of the programme.
  const planId = trainee.training.plan?.program.id;
  if (effect) spoil({ procedure: 'training.rebuildProgram', effect });
  await act(() => result.current.saveGoals({ goals: STRONG, rebuildRequested }));
  await settled();
  expect(result.current.saveError).toBe(error);
  expect(trainee.answers.b01).toEqual({ goals: STRONG });
  expect(trainee.training.plan?.program.id !== planId).toBe(isRebuilt);
});
