import { PortalHost } from '@rn-primitives/portal';
import { ThemeProvider as NavigationThemeProvider, Stack, useRouter } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import { lazy, Suspense, useEffect, useLayoutEffect } from 'react';
import type { LaunchStage } from '@/app/launch/launchStage';
import { closeDialogs } from '@/platform/dialogs';
import { isDevEnvironment } from '@/session/failures';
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
  return (
    <NavigationThemeProvider value={NAV_THEME[scheme]}>
      <RestSurfaceOwnerProvider>
        <TabHeaderProvider>
          <AmbientProvider>
            <StatusBar style={scheme === 'dark' ? 'light' : 'dark'} />
            <SheetHost>
              <ScreenStack branch={branch} />
              <Suspense fallback={null}>{branch === 'tabs' && <InsideApp ready={ready} />}</Suspense>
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
  useRevokedNotice(status === 'revoked');
  const open: Record<Door, boolean> = {
    onboarding: branch === 'onboarding',
    tabs: branch === 'tabs',
    signedIn: status !== 'anonymous' && status !== 'revoked',
    labs: isDevEnvironment(),
  };
  return (
    <Stack screenOptions={{ headerShown: false }}>
      {Object.entries(STACK_SCREENS).map(([name, { door, standIn, oneCopy, options }]) => (
        <Stack.Protected key={name} guard={open[door]} redirectTo={standIn}>
          <Stack.Screen name={name} options={options} dangerouslySingular={oneCopy && oneCopyId} />
        </Stack.Protected>
      ))}
    </Stack>
  );
}

/** Whoever has lost access is told so. The way to sign in anew lies behind the notice. */
function useRevokedNotice(revoked: boolean): void {
  const router = useRouter();
  useEffect(() => {
    if (revoked) router.push('/access-revoked');
  }, [revoked, router]);
}
