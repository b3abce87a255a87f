/*
 * Takes one mounted tree through a series of renders and reads what the shared header shows after
 * each. Provider, publisher and host are the real ones; focus and the header itself are mocked.
 * The steps build on each other, since what was published earlier stays until something replaces
 * it.
 */
import { render, screen } from '@testing-library/react-native';
import type { HeaderProps } from './header';
import { TabHeaderHost, type TabHeaderMeta, TabHeaderProvider, TabHeaderPublisher } from './tabHeader';

/**
 * Read anew at each render, so a test sets it before `rerender`. Jest lets a mock factory use an
 * outer variable only if its name starts with "mock".
 */
let mockFocused = true;
jest.mock('expo-router', () => ({ useIsFocused: () => mockFocused }));
jest.mock('./header', () => {
  const { Text } = jest.requireActual<typeof import('react-native')>('react-native');
  return {
    Header: ({ title = 'ברכה', order, scrolled }: HeaderProps) => (
      <Text testID="header">{`${title} ${order} ${scrolled}`}</Text>
    ),
  };
});

const TABS = ['today', 'nutrition', 'training', 'progress'];

const app = (meta?: TabHeaderMeta) => (
  <TabHeaderProvider>
    {meta && <TabHeaderPublisher {...meta} />}
    <TabHeaderHost orderOf={(tab) => TABS.indexOf(tab)} />
  </TabHeaderProvider>
);

test('the header shows what the tab in focus says, and nothing of what an earlier one said', async () => {
  await render(app());
  expect(screen.queryByTestId('header')).toBeNull();

  await screen.rerender(app({ tab: 'training', title: 'אימונים', scrolled: true }));
  expect(screen.getByTestId('header')).toHaveTextContent('אימונים 2 true');

  // Out of focus the publisher stays silent, so the former title and scroll state remain.
  mockFocused = false;
  await screen.rerender(app({ tab: 'training', title: 'אימון רגליים' }));
  expect(screen.getByTestId('header')).toHaveTextContent('אימונים 2 true');

  // With neither title nor `scrolled` given, both fall back to their defaults instead of lingering
  // from training.
  mockFocused = true;
  await screen.rerender(app({ tab: 'today' }));
  expect(screen.getByTestId('header')).toHaveTextContent('ברכה 0 false');

  await screen.rerender(app({ tab: 'today', hidden: true }));
  expect(screen.queryByTestId('header')).toBeNull();
});
