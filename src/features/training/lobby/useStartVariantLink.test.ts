/*
 * Tests how a link to a version of today's workout is followed, with the router mocked and each
 * outcome recorded by the callbacks in `road`. `follow` sets the link, opens a session for a
 * trainee and mounts the hook; the tests then rerender it with another `today` and compare
 * `done()`.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import type { VariantTarget } from './startVariant';
import { useStartVariantLink } from './useStartVariantLink';

let mockParams: { variant?: string; template?: string } = {};
const mockNavigation = {
  isFocused: jest.fn(() => true),
  setParams: jest.fn((params: typeof mockParams) => {
    // Keeps what the hook sets, so the next render reads the cleared link as it would from the
    // router.
    mockParams = params;
  }),
};
// Jest lifts this call above the imports and lets the factory use only outer names that begin with
// `mock`. Both are read inside functions, thus not before they have their values.
jest.mock('expo-router', () => ({
  useNavigation: () => mockNavigation,
  useLocalSearchParams: () => mockParams,
}));

const TODAY = { index: 1, title: 'Push' };
/**
 * `done()` lists names in the order of these keys, not in the order of the calls.
 */
const road = {
  showToday: jest.fn(),
  startNow: jest.fn(),
  askStart: jest.fn(),
  cardioStarted: jest.fn(),
  openCardio: jest.fn(),
};
// Clears the calls but keeps the implementations, so `isFocused` goes on answering true.
beforeEach(() => jest.clearAllMocks());

/** What has been done, by its name. */
const done = () => Object.entries(road).flatMap(([name, { mock }]) => mock.calls.map(() => name));

async function follow(link: typeof mockParams, initial: { today: VariantTarget; busy?: boolean }) {
  mockParams = link;
  const { wrapper } = await openApp(traineeWith('joined'));
  return renderHook(
    ({ today, busy = false }: typeof initial) => useStartVariantLink({ ...road, today, busy }),
    { wrapper, initialProps: initial },
  );
}

test.each([
  [{ variant: 'short' }, 'startNow'],
  [{ variant: 'light' }, 'startNow'],
  [{ variant: 'cardio' }, 'openCardio'],
  // Nothing of that kind is offered today.
  [{ variant: 'cardio', template: 'steady' }, 'openCardio'],
])('the link %j is carried out once today is known', async (link, deed) => {
  spoil({ procedure: 'training.cardioOptions', effect: { kind: 'answer', value: { status: 'held' } } });
  const { rerender } = await follow(link, { today: 'loading' });
  expect(done()).toEqual(['showToday']);
  expect(mockNavigation.setParams).not.toHaveBeenCalled();
  await rerender({ today: TODAY });
  await waitFor(() => expect(done()).toEqual(['showToday', deed]));
  // Another index makes the effect run again; the link is gone by then, so nothing happens twice.
  await rerender({ today: { ...TODAY, index: 2 } });
  expect(done()).toEqual(['showToday', deed]);
});

test('a link that comes too late or names nothing is forgotten', async () => {
  await follow({ variant: 'short' }, { today: TODAY, busy: true });
  await follow({ variant: 'short' }, { today: null });
  await follow({ variant: 'longest' }, { today: 'loading' });
  expect(mockNavigation.setParams).toHaveBeenCalledTimes(3);
  expect(done()).toEqual([]);
});

test('a version that can’t be had leads to the whole session, but pulls nobody back', async () => {
  const refusal = { kind: 'fail', status: 409, code: 'CONFLICT' } as const;
  spoil({ procedure: 'training.prepareShortSession', effect: refusal });
  await follow({ variant: 'short' }, { today: TODAY });
  await waitFor(() => expect(done()).toEqual(['askStart']));
  // Only the second link finds the trainee elsewhere, when its refusal arrives.
  mockNavigation.isFocused.mockReturnValueOnce(false);
  await follow({ variant: 'short' }, { today: TODAY });
  await waitFor(() => expect(mockNavigation.isFocused).toHaveBeenCalledTimes(2));
  // Lets pending promises settle, so that an `askStart` that came late would be seen.
  await act(async () => {});
  expect(done()).toEqual(['askStart']);
});
