/*
 * Renders a child that prints the session's status, once inside SessionProvider with a fake
 * adapter and once without a provider.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { fakeAdapter } from '@/testing/fakeAdapter';
import { SessionProvider } from './provider';
import { useSession } from './useSession';

// With empty objects for clients, nothing here can reach a service through them.
jest.mock('@/session/transport/clients', () => ({
  createTraineeClient: () => ({}),
  createTraineeTransportClient: () => ({}),
}));

const Status = () => <Text>{useSession().state.status}</Text>;

test('screens follow the session from the first restore on', async () => {
  await render(
    <QueryClientProvider client={new QueryClient()}>
      <SessionProvider adapter={fakeAdapter()}>
        <Status />
      </SessionProvider>
    </QueryClientProvider>,
  );
  expect(await screen.findByText('anonymous')).toBeOnTheScreen();
});

test('outside the provider there is no session to use', async () => {
  // React reports an error thrown while rendering through console.error, too; the assertion below
  // needs just the rejection.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  await expect(render(<Status />)).rejects.toThrow('useSession must be used within SessionProvider');
});
