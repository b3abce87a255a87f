/*
 * Tests the programme screen in an app opened for a trainee, with the router and the wait replaced
 * by mocks. Each test names the pieces that make up the trainee's situation, may spoil the answer
 * of one procedure, and then checks the screen, the account or the route that was pushed.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { openApp, spoil, traineeWith } from '@/testing/trainee';
import { ProgramScreen } from './programScreen';

/**
 * Jest lifts the mock calls above the imports and lets their factories refer to an outer variable
 * like this one only if its name begins with "mock". It is read when the hook is called, by which
 * time it has its value.
 */
const mockRouter = { push: jest.fn(), setParams: jest.fn(), canGoBack: () => true, back: jest.fn() };
jest.mock('expo-router', () => ({
  useRouter: () => mockRouter,
  useLocalSearchParams: () => ({}),
  usePathname: () => '/program',
}));

// The wait stays for seconds, so that it can be read.
jest.mock('../wait/programWaitTakeover', () => ({
  ...jest.requireActual('../wait/programWaitTakeover'),
  ProgramWaitTakeover: ({ children }: { children: ReactNode }) => children,
}));

// The router object is shared by the tests, so calls left over from one would count in the next.
beforeEach(() => jest.clearAllMocks());

async function openProgram(...pieces: Parameters<typeof traineeWith>) {
  const trainee = traineeWith(...pieces);
  const app = await openApp(trainee);
  await render(<ProgramScreen />, { wrapper: app.wrapper });
  return trainee;
}

test('the first look at the programme is told once, and the way to another one is open', async () => {
  const trainee = await openProgram('joined');
  await screen.findByTestId('program-days');
  // The account is written after the days are on the screen, hence the wait.
  await waitFor(() => expect(trainee.account.firstExperience?.programViewedAt).toEqual(expect.any(String)));
  await fireEvent.press(screen.getByTestId('program-change'));
  expect(mockRouter.push).toHaveBeenCalledWith('/change-program');
});

test('a suggestion of the coach that the service refuses can be tried again', async () => {
  await openProgram('trained', 'onBreak');
  // Limited to one call, so that the second press can go through and the card can disappear.
  spoil({
    procedure: 'training.acceptCoachSignal',
    effect: { kind: 'answer', value: { status: 'refused', reason: 'validation_failed' } },
    times: 1,
  });
  await fireEvent.press(await screen.findByTestId('coach-signal-confirm'));
  await fireEvent.press(await screen.findByRole('button', { name: 'לנסות שוב' }));
  await waitFor(() => expect(screen.queryByTestId('coach-signal-return_from_break')).toBeNull());
});

test('who can have no programme from the coach goes on alone', async () => {
  // Spoiled before the app opens, so that the refusal is in place when a programme is first asked
  // for.
  spoil({
    procedure: 'training.ensureProgram',
    effect: {
      kind: 'answer',
      value: { status: 'refused', reason: 'no_eligible_template', failedChecks: [] },
    },
  });
  await openProgram('noProgram');
  await fireEvent.press(await screen.findByTestId('program-start'));
  expect(mockRouter.push).toHaveBeenCalledWith('/program-builder');
});
