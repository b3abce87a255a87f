/*
 * Puts the hook that builds the programme through its outcomes, with a fake training service whose
 * answers each test supplies. A helper renders the hook and raises the wait, so that a test starts
 * in the building phase with the exit held. From there `buildThen` runs, and the tests look at the
 * phase, at whether `next` ran and at whether the exit was released.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { currentDialog } from '@/platform/dialogs';
import { fakeTrainee } from '@/testing/fakeTrainee';
import { useProgramBuild } from './useProgramBuild';

/**
 * Enough of a rationale for two steps, `profile` and `template`, though its lists are empty.
 */
const explained = { template: { reason: 'goal_match' }, targets: [], constraints: [], sessions: [] };

/**
 * `standing` is a function so that a test can change the status between two looks. By default it
 * says `no_plan`, which leads straight to a recalculation. `build` is a function too, because each
 * render puts a new object in `result.current`.
 */
async function open(
  recalculateProgram: () => Promise<{ status: string }>,
  standing = () => 'no_plan',
  current: () => Promise<object> = async () => ({ rationale: explained }),
) {
  const training = { recalculateProgram, planFreshness: async () => ({ status: standing() }), current };
  const release = jest.fn();
  const { result, unmount } = await renderHook(() => useProgramBuild(() => release), {
    wrapper: fakeTrainee({ training }).wrapper,
  });
  // Has to come before `buildThen`, which without a running build returns and never calls `next`.
  await act(() => result.current.begin());
  return { build: () => result.current, unmount, release, next: jest.fn(async () => {}) };
}

afterEach(() => jest.useRealTimers());

test('the reasons stay until the trainee has seen them, and end once', async () => {
  const { build, release, next } = await open(async () => ({ status: 'active' }));
  await act(() => build().buildThen(next));
  expect(build().state).toMatchObject({
    phase: 'revealing',
    steps: [{ key: 'profile' }, { key: 'template' }],
  });
  expect(release).not.toHaveBeenCalled();
  // `goOn` clears `build.next` before it waits for anything, so the second call finds nothing to
  // run.
  await act(() => {
    build().finish();
    build().finish();
  });
  expect(next).toHaveBeenCalledTimes(1);
  expect(build().state.phase).toBe('idle');
});

test.each([
  ['proposed', async () => ({ status: 'proposed' })],
  ['lost', () => Promise.reject(new Error('Network request failed'))],
])('a programme that is %s holds nobody up', async (_, recalculateProgram) => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { build, release, next } = await open(recalculateProgram);
  await act(() => build().buildThen(next));
  expect(next).toHaveBeenCalledTimes(1);
  expect(release).toHaveBeenCalled();
  expect(build().state.phase).toBe('idle');
});

test('a programme that takes more than a minute is still revealed', async () => {
  jest.useFakeTimers();
  const { build } = await open(
    () => new Promise((resolve) => setTimeout(() => resolve({ status: 'active' }), 70_000)),
  );
  // Not awaited, since the promise settles only once the clock has been moved on.
  await act(async () => void build().buildThen(async () => {}));
  await act(() => jest.advanceTimersByTimeAsync(70_000));
  expect(build().state.phase).toBe('revealing');
});

test('a programme whose answer never comes is revealed once it stands', async () => {
  jest.useFakeTimers();
  let standing = 'no_plan';
  const { build } = await open(
    () => new Promise(() => {}),
    () => standing,
  );
  await act(async () => void build().buildThen(async () => {}));
  // Two looks, one every 5 seconds, fit into this time, and both find `no_plan`. After the change
  // below, the next look ends the wait though the recalculation never answers.
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(build().state.phase).toBe('building');
  standing = 'current';
  await act(() => jest.advanceTimersByTimeAsync(10_000));
  expect(build().state.phase).toBe('revealing');
});

test('reasons that don’t come hold nobody up', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { build, next } = await open(
    async () => ({ status: 'active' }),
    () => 'no_plan',
    () => new Promise(() => {}),
  );
  // Within the 20 seconds below the read of the reasons has to be given up. The failure turns into
  // an empty list of steps, and that runs `next` without a reveal.
  jest.useFakeTimers();
  await act(async () => void build().buildThen(next));
  await act(() => jest.advanceTimersByTimeAsync(20_000));
  expect(next).toHaveBeenCalledTimes(1);
});

test('a programme that stands already is not built again', async () => {
  const recalculateProgram = jest.fn();
  const { build, next } = await open(recalculateProgram, () => 'current');
  await act(() => build().buildThen(next));
  expect(next).toHaveBeenCalledTimes(1);
  expect(recalculateProgram).not.toHaveBeenCalled();
});

test('who answers anew keeps a programme of their own if they like', async () => {
  const recalculateProgram = jest.fn();
  const own = { program: { source: 'imported' }, trainingHistory: {} };
  const { build, next } = await open(
    recalculateProgram,
    () => 'outdated',
    async () => own,
  );
  // Not awaited yet: it stands still until the dialog is answered. Cancelling gives no steps, so
  // the flow goes on without a rebuild.
  const built = build().buildThen(next);
  await waitFor(() => expect(currentDialog()?.title).toBeTruthy());
  await act(() => currentDialog()?.choose('cancel'));
  await act(() => built);
  expect(next).toHaveBeenCalledTimes(1);
  expect(recalculateProgram).not.toHaveBeenCalled();
});

test('one build runs at a time, and one that was left goes no further', async () => {
  let answer = (_: { status: string }) => {};
  const { build, unmount, release, next } = await open(
    () =>
      new Promise((resolve) => {
        answer = resolve;
      }),
  );
  // `open` has begun a build already, so this one is refused and doesn't hold the exit a second
  // time.
  expect(build().begin()).toBe(false);
  const built = build().buildThen(next);
  await unmount();
  expect(release).toHaveBeenCalledTimes(1);
  // Unmounting has cleared the running build, so `buildThen` sees that it is no longer its own and
  // stops before `next`.
  answer({ status: 'active' });
  await built;
  expect(next).not.toHaveBeenCalled();
});
