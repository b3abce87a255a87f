import { act, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { useAppLanded } from '@/ui/chrome/appLanded';
import { CoverGate } from './coverGate';

jest.mock('./appSplash', () => {
  // Jest lifts this mock above the imports, so the factory has to fetch `View` itself.
  const { View } = jest.requireActual<typeof import('react-native')>('react-native');
  return { AppSplash: () => <View testID="app-splash" /> };
});

const Scene = () => <Text>{useAppLanded() ? 'moving' : 'waiting'}</Text>;
const gate = (ready: boolean) => (
  <CoverGate ready={ready}>
    <Scene />
  </CoverGate>
);
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('the cover goes after its sequence, once the app has been ready, and the app has landed', async () => {
  await render(gate(false));
  await wait(1000);
  await screen.rerender(gate(true));
  // Readiness is taken back at once; the gate keeps the first true, and its timers go on.
  await screen.rerender(gate(false));
  await wait(450);
  expect(screen.queryByTestId('app-splash')).toBeTruthy();
  // While covered, the content is hidden from accessibility, and queries skip it unless told
  // otherwise.
  expect(screen.queryByText('waiting', { includeHiddenElements: true })).toBeTruthy();

  // 1000 + 450 + 38 makes the 1488 ms of the sequence; the rest outlasts the gate's own give-up
  // timer.
  await wait(38 + 1200 + 234 + 250);
  expect(screen.getByText('moving')).toBeTruthy();
  await wait(1000);
  // The cover is hidden as soon as it has left, so only a query that includes hidden elements
  // proves it unmounted.
  expect(screen.queryByTestId('app-splash', { includeHiddenElements: true })).toBeNull();
});
