import { PortalHost } from '@rn-primitives/portal';
import { ThemeProvider as NavigationThemeProvider, Stack, useRouter } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { lazy, Suspense, useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { LaunchStage } from '@/app/launch/launchStage';
import { useDevPreviewEnabled } from '@/domain/dev/previewMode';
import { closeDialogs } from '@/platform/dialogs';
import type { SessionState } from '@/session/controller';
import { isDevEnvironment } from '@/session/isDevEnvironment';
import { useSession } from '@/session/useSession';
import { RestSurfaceOwnerProvider } from '@/ui/chrome/restSurfaceOwner';
import { TabHeaderProvider } from '@/ui/chrome/tabHeader';
import { AmbientProvider } from '@/ui/kit/ambient';
import { DialogHost } from '@/ui/kit/sheets/dialogHost';
import { removeLayers, SheetHost } from '@/ui/kit/sheets/sheetHost';
import { useScheme } from '@/ui/kit/theme/useColors';
import { NAV_THEME } from './navTheme';
import { type Door, oneCopyId, STACK_SCREENS } from './stackTable';

const InsideApp = lazy(async () => ({ default: (await import('@/app/inside/insideApp')).InsideApp }));
const DevDebugOverlay = process.env.EXPO_PUBLIC_DEVELOPMENT_HOST_SUFFIX
  ? lazy(async () => ({ default: (await import('@/features/dev/drawer/devDebugOverlay')).DevDebugOverlay }))
  : null;

interface AppScreensProps {
  branch: NonNullable<LaunchStage['branch']>;
  ready: boolean;
}

/**
 * The screens, with what they share around them. What lies over all of them follows, from the lowest up.
 */
export function AppScreens({ branch, ready }: AppScreensProps) {
  const scheme = useScheme();
  useClosingHalf(branch);
  const { status } = useSession().state;
  const [wasSignedOut, setWasSignedOut] = useState(false);
  if (!wasSignedOut && (status === 'anonymous' || status === 'revoked')) setWasSignedOut(true);
  return (
    <NavigationThemeProvider value={NAV_THEME[scheme]}>
      <RestSurfaceOwnerProvider>
        <TabHeaderProvider>
          <AmbientProvider>
            <StatusBar style={scheme === 'dark' ? 'light' : 'dark'} />
            <SheetHost>
              <ScreenStack branch={branch} />
              <Suspense fallback={null}>
                {branch === 'tabs' && <InsideApp ready={ready} hasSignedIn={wasSignedOut} />}
              </Suspense>
              <Suspense fallback={null}>
                {DevDebugOverlay && isDevEnvironment() && <DevDebugOverlay />}
              </Suspense>
            </SheetHost>
            <PortalHost />
            <DialogHost />
          </AmbientProvider>
        </TabHeaderProvider>
      </RestSurfaceOwnerProvider>
    </NavigationThemeProvider>
  );
}

/** What lay over the screens of a half that closes leaves in the same frame as they do. */
function useClosingHalf(branch: AppScreensProps['branch']): void {
  // biome-ignore lint/correctness/useExhaustiveDependencies(branch): it runs when this changes.
  useLayoutEffect(
    () => () => {
      removeLayers();
      closeDialogs();
    },
    [branch],
  );
}

function ScreenStack({ branch }: Pick<AppScreensProps, 'branch'>) {
  const { status } = useSession().state;
  useRevokedNotice(status);
  const opensAll = useDevPreviewEnabled();
  const open: Record<Door, boolean> = {
    onboarding: opensAll || branch === 'onboarding',
    tabs: opensAll || branch === 'tabs',
    signedIn: status !== 'anonymous' && status !== 'revoked',
    labs: isDevEnvironment(),
  };
  /** Where a link to a closed screen leads: into the app, or on with the interview. Visitors are welcomed. */
  const home = branch === 'tabs' ? '(tabs)' : status === 'authenticated' ? 'onboarding' : undefined;
  return (
    <Stack screenOptions={{ headerShown: false }}>
      {Object.entries(STACK_SCREENS).map(([name, { door, oneCopy, options }]) => (
        <Stack.Protected key={name} guard={open[door]} redirectTo={home}>
          <Stack.Screen name={name} options={options} dangerouslySingular={oneCopy && oneCopyId} />
        </Stack.Protected>
      ))}
    </Stack>
  );
}

/**
 * Whoever has lost access is told so; the way to sign in anew lies behind the notice. A visitor who is refused at sign-in
 * never had any.
 */
function useRevokedNotice(status: SessionState['status']): void {
  const router = useRouter();
  const before = useRef(status);
  useEffect(() => {
    if (status === 'revoked' && before.current !== 'anonymous') router.push('/access-revoked');
    before.current = status;
  }, [status, router]);
}
