import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { closeDevDebugDrawer } from '@/domain/dev/drawerState';
import { t } from '@/session/i18n/t';
import { openApp, traineeWith } from '@/testing/trainee';
import { ThemeProvider } from '@/ui/kit/theme/themeProvider';
import { DevDebugOverlay } from './devDebugOverlay';

jest.mock('@/session/isDevEnvironment', () => ({ isDevEnvironment: () => true }));
jest.mock('expo-router', () => ({
  usePathname: () => '/today',
  useSegments: () => ['(tabs)', 'today'],
  useRouter: () => ({}),
  useGlobalSearchParams: () => ({}),
  useIsFocused: () => true,
}));
jest.mock('@/platform/nativeModule', () => ({
  nativeModule: (name: string) => (name === 'DevKeyCommand' ? { hasKeyCommandView: true } : null),
}));
jest.mock('expo', () => ({
  ...jest.requireActual('expo'),
  requireNativeView: (module: string, view: string) =>
    `${module}/${view}` === 'DevKeyCommand/DevKeyCommandView' ? 'KeyCommandView' : null,
}));

test('the keys that a phone on the desk hears open the development tools', async () => {
  const app = await openApp(traineeWith('joined'));
  const Phone = app.wrapper;
  const overlay = (
    <ThemeProvider>
      <Phone>
        <DevDebugOverlay />
      </Phone>
    </ThemeProvider>
  );
  await render(overlay);
  const keys = screen.container.queryAll(({ type }) => type === 'KeyCommandView')[0];
  expect(JSON.parse(keys?.props.shortcutsJson)).toMatchObject([{ input: 'a', modifiers: ['command'] }]);
  expect(screen.queryByText(t('dev:debug.title'), { exact: false })).toBeNull();
  if (keys) await fireEvent(keys, 'keyCommand', { nativeEvent: { id: 'debug-drawer' } });
  await screen.findByText(t('dev:debug.title'), { exact: false });
  await act(async () => closeDevDebugDrawer());
});
