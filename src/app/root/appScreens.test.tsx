import { Redirect, Slot } from 'expo-router';
import { act, renderRouter, screen, waitFor } from 'expo-router/testing-library';
import { useState } from 'react';
import { Text } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import type { SessionState } from '@/session/controller';
import { type Session, SessionContext } from '@/session/useSession';
import { AppScreens } from './appScreens';
import { STACK_SCREENS } from './stackTable';

/**
 * Jest lets a mock factory refer to outer variables only if their names begin with "mock".
 * AppScreens imports the module lazily, so the factory runs after this constant has its value.
 */
const mockInside = jest.fn((_: { hasSignedIn: boolean }) => null);
jest.mock('@/app/inside/insideApp', () => ({ InsideApp: mockInside }));

/**
 * Does nothing until RootLayout has rendered and put its own setter here, so call it only after
 * renderRouter.
 */
let enter = (_status: SessionState['status']) => {};

/**
 * The status is read only when RootLayout mounts, so set it before rendering. A given branch, by
 * contrast, holds through every later status.
 */
let first: { status: SessionState['status']; branch?: 'onboarding' };
beforeEach(() => {
  first = { status: 'authenticated' };
});

function RootLayout() {
  const [status, setStatus] = useState(first.status);
  enter = setStatus;
  const branch = first.branch ?? (status === 'authenticated' ? 'tabs' : 'onboarding');
  return (
    <GestureHandlerRootView>
      <SessionContext value={{ state: { status } } as Session}>
        <AppScreens branch={branch} ready={false} />
      </SessionContext>
    </GestureHandlerRootView>
  );
}

const MemberPage = () => <Text>page of a trainee</Text>;

const { '(tabs)': _, ...pages } = STACK_SCREENS;
/**
 * Later keys win: the spread gives each stack screen the same member page, and the entries below
 * it replace those that a test must tell apart.
 */
const routes = {
  a02: () => <Redirect href="/onboarding?step=02" />,
  ...Object.fromEntries(Object.keys(pages).map((name) => [name, MemberPage])),
  index: () => <Text>welcome</Text>,
  onboarding: () => <Text>interview</Text>,
  'access-revoked': () => <Text>access ended</Text>,
  '(tabs)/_layout': () => <Slot />,
  '(tabs)/today': MemberPage,
  _layout: RootLayout,
};

test.each(['/today', '/profile', '/program-builder', '/activity/7'])(
  'a revoked session leaves nothing of %s',
  async (initialUrl) => {
    await renderRouter(routes, { initialUrl });
    expect(screen.getByText('page of a trainee')).toBeTruthy();

    // The branch turns from 'tabs' to 'onboarding' here, and the status before was
    // 'authenticated', so the notice is pushed.
    await act(() => enter('revoked'));
    expect(screen.getByText('access ended')).toBeTruthy();
    // A page left mounted beneath the notice could count as hidden, and the query would pass over
    // it without this option.
    expect(screen.queryByText('page of a trainee', { includeHiddenElements: true })).toBeNull();
  },
);

test('who is refused at sign-in never had access, and stays there', async () => {
  first = { status: 'anonymous' };
  await renderRouter(routes, { initialUrl: '/sign-in' });
  // The notice is skipped because the status before was 'anonymous'. The branch is 'onboarding'
  // both before and after.
  await act(() => enter('revoked'));
  expect(screen.queryByText('access ended')).toBeNull();
  expect(screen.getByText('page of a trainee')).toBeTruthy();
});

test.each(['/today', '/profile', '/recipe/7'])(
  'a link to %s leads on with an open interview',
  async (initialUrl) => {
    // Signed in but not yet in the tabs: this pair makes 'onboarding' the target for closed
    // screens.
    first = { status: 'authenticated', branch: 'onboarding' };
    await renderRouter(routes, { initialUrl });
    expect(screen.getByText('interview')).toBeTruthy();
  },
);

test('a link into onboarding brings a trainee who is past it to the tabs', async () => {
  await renderRouter(routes, { initialUrl: '/a02' });
  expect(screen.getByText('page of a trainee')).toBeTruthy();
});

test.each([
  ['authenticated', false],
  ['anonymous', true],
] as const)(
  'after a start as %s, it is known whether the trainee has signed in',
  async (status, hasSignedIn) => {
    first = { status };
    await renderRouter(routes, { initialUrl: '/' });
    // An anonymous start has already set the flag in AppScreens, and signing in doesn't clear it,
    // hence true. For the authenticated start this call changes nothing, hence false.
    await act(() => enter('authenticated'));
    await waitFor(() => expect(mockInside.mock.lastCall?.[0]).toMatchObject({ hasSignedIn }));
  },
);
