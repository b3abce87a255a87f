import { Redirect, Slot } from 'expo-router';
import { act, renderRouter, screen } from 'expo-router/testing-library';
import { useState } from 'react';
import { Text } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import type { SessionState } from '@/session/controller';
import { type Session, SessionContext } from '@/session/useSession';
import { AppScreens } from './appScreens';
import { STACK_SCREENS } from './stackTable';

jest.mock('@/app/inside/insideApp', () => ({ InsideApp: () => null }));

let enter = (_status: SessionState['status']) => {};

function RootLayout() {
  const [status, setStatus] = useState<SessionState['status']>('authenticated');
  enter = setStatus;
  return (
    <GestureHandlerRootView>
      <SessionContext value={{ state: { status } } as Session}>
        <AppScreens branch={status === 'revoked' ? 'onboarding' : 'tabs'} ready={false} />
      </SessionContext>
    </GestureHandlerRootView>
  );
}

const MemberPage = () => <Text>page of a trainee</Text>;

const { '(tabs)': _, ...pages } = STACK_SCREENS;
const routes = {
  a02: () => <Redirect href="/onboarding?step=02" />,
  ...Object.fromEntries(Object.keys(pages).map((name) => [name, MemberPage])),
  index: () => <Text>welcome</Text>,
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

    await act(() => enter('revoked'));
    expect(screen.getByText('access ended')).toBeTruthy();
    expect(screen.queryByText('page of a trainee', { includeHiddenElements: true })).toBeNull();
  },
);

test('a link into onboarding brings a trainee who is past it to the tabs', async () => {
  await renderRouter(routes, { initialUrl: '/a02' });
  expect(screen.getByText('page of a trainee')).toBeTruthy();
});
