/*
 * Opens the onboarding entry on a fake clock and checks where it leads: into an open interview, or
 * to the welcome slides and their buttons. Session, bootstrap, router and analytics are mocked,
 * and the tests read back what the last two were told. Time moves as the tests advance it, so they
 * decide how far a transition has come.
 */
import { act, render, screen, userEvent } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { moment } from '@/testing/pass';
import { OnboardingEntry } from './entry';

/**
 * The mocked hooks read these when called, so open can set them before a render. The mock prefix
 * lets Jest's hoisted factories refer to them.
 */
let mockSignedIn = false;
let mockKycStep = 'complete';
jest.mock('@/session/useSession', () => ({
  useSession: () => ({ state: { status: mockSignedIn ? 'authenticated' : 'signedOut' } }),
}));
jest.mock('@/session/query/useBootstrap', () => ({
  useBootstrap: () => ({ data: { kycStep: mockKycStep } }),
}));

// Neither confetti nor tilt bears on what is asserted here.
jest.mock('./confetti', () => ({ PrefaceConfetti: () => null }));
jest.mock('@/platform/tilt', () => ({ onTilt: () => () => {} }));

const mockTracked: unknown[] = [];
jest.mock('@/session/analytics/tracker', () => ({
  analytics: {
    currentScreen: () => null,
    // Keeps just the slide views, in order, so a test can compare the whole list.
    track: (name: string, props: { slide: string }) =>
      name === 'welcome_slide_viewed' && mockTracked.push(props.slide),
  },
}));

const mockNavigate = jest.fn();
const mockRedirect = jest.fn();
jest.mock('expo-router', () => ({
  Redirect: ({ href }: { href: unknown }) => {
    mockRedirect(href);
    return null;
  },
  useIsFocused: () => true,
  useRouter: () => ({ navigate: mockNavigate }),
}));

const METRICS = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 47, right: 0, bottom: 34, left: 0 },
};

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));
/**
 * Takes whichever label prop is set, in the order rendered; an empty list means that no button is
 * found.
 */
const buttons = () =>
  screen
    .queryAllByRole('button')
    .map((button) => button.props['aria-label'] ?? button.props.accessibilityLabel);

// The animations' own thread starts with a real frame.
beforeAll(moment);

async function open({ signedIn = false, kycStep = 'complete' } = {}) {
  // Faked before the render, so that the entry's timers obey pass. The tracked list is emptied in
  // place because the tracker mock pushes to this same array.
  jest.useFakeTimers();
  mockSignedIn = signedIn;
  mockKycStep = kycStep;
  mockTracked.length = 0;
  mockRedirect.mockClear();
  await render(
    <SafeAreaProvider initialMetrics={METRICS}>
      <OnboardingEntry />
    </SafeAreaProvider>,
    { wrapper: GestureHandlerRootView },
  );
  await pass(50);
}

test('an open interview goes on where it stopped', async () => {
  await open({ signedIn: true, kycStep: 'b03' });
  expect(mockRedirect).toHaveBeenCalledWith({ pathname: '/onboarding', params: { step: '07' } });
});

// The second case has a step that redirects a signed-in trainee, but signed out it has no effect.
test.each([
  ['a trainee whose interview is complete', { signedIn: true }],
  ['a visitor, whatever is left from an earlier sign-in', { kycStep: 'b03' }],
])('%s is welcomed', async (_, visitor) => {
  await open(visitor);
  expect(mockRedirect).not.toHaveBeenCalled();
  expect(buttons()).toEqual(['לדלג', 'ממשיכים']);
});

test('a skip leads straight to the ways in, which take no press meant for the button before them', async () => {
  await open();
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  await user.press(screen.getByRole('button', { name: 'לדלג' }));
  // 300 ms after the skip the old buttons are gone and the new ones aren't there yet; 700 ms later
  // both can be pressed.
  await pass(300);
  expect(buttons()).toEqual([]);
  await pass(700);
  expect(buttons()).toEqual(['כבר יש לי חשבון', 'בא לי להתחיל']);
  // The slides passed over on the way count as not viewed.
  expect(mockTracked).toEqual(['preface_1', 'preface_4']);
  await user.press(screen.getByRole('button', { name: 'כבר יש לי חשבון' }));
  await user.press(screen.getByRole('button', { name: 'בא לי להתחיל' }));
  expect(mockNavigate.mock.calls).toEqual([
    ['/sign-in'],
    [{ pathname: '/onboarding', params: { step: '02' } }],
  ]);
});

test('the phone’s own back leads to the station before', async () => {
  await open();
  const user = userEvent.setup({ advanceTimers: jest.advanceTimersByTime });
  await user.press(screen.getByRole('button', { name: 'לדלג' }));
  await pass(1000);
  await act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  await pass(1200);
  // Back leads from the fourth slide to the third, not to the first, where the skip was pressed.
  expect(mockTracked).toEqual(['preface_1', 'preface_4', 'preface_3']);
});
