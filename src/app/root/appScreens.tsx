import { PortalHost } from '@rn-primitives/portal';
import { Stack, ThemeProvider as NavigationThemeProvider } from 'expo-router';
import { StatusBar } from 'expo-status-bar';
import type { LaunchStage } from '@/app/launch/launchStage';
import { NotificationPromptBridge } from '@/features/shell/notificationPromptBridge';
import { PersonalZoneProvider } from '@/features/shell/zone';
import { isDevEnvironment } from '@/session/failures';
import { useSession } from '@/session/useSession';
import { RestSurfaceOwnerProvider } from '@/ui/chrome/restSurfaceOwner';
import { TabHeaderProvider } from '@/ui/chrome/tabHeader';
import { AmbientProvider } from '@/ui/kit/ambient';
import { SheetHost } from '@/ui/kit/sheetHost';
import { useScheme } from '@/ui/kit/theme/useColors';
import { NAV_THEME } from './navTheme';
import { type Door, oneCopyId, STACK_SCREENS } from './stackTable';

interface AppScreensProps {
  branch: NonNullable<LaunchStage['branch']>;
  ready: boolean;
}

/** The screens, with what they share around them and what lies over all of them after them. */
export function AppScreens({ branch, ready }: AppScreensProps) {
  const scheme = useScheme();
  return (
    <NavigationThemeProvider value={NAV_THEME[scheme]}>
      <PersonalZoneProvider>
        <RestSurfaceOwnerProvider>
          <TabHeaderProvider>
            <AmbientProvider>
              <StatusBar style={scheme === 'dark' ? 'light' : 'dark'} />
              <SheetHost>
                <ScreenStack branch={branch} />
                <NotificationPromptBridge ready={ready && branch === 'tabs'} />
              </SheetHost>
              <PortalHost />
            </AmbientProvider>
          </TabHeaderProvider>
        </RestSurfaceOwnerProvider>
      </PersonalZoneProvider>
    </NavigationThemeProvider>
  );
}

function ScreenStack({ branch }: Pick<AppScreensProps, 'branch'>) {
  const { status } = useSession().state;
  const open: Record<Door, boolean> = {
    onboarding: branch === 'onboarding',
    tabs: branch === 'tabs',
    signedIn: status !== 'anonymous' && status !== 'revoked',
    labs: isDevEnvironment(),
  };
  return (
    <Stack screenOptions={{ headerShown: false }}>
      {Object.entries(STACK_SCREENS).map(([name, { door, oneCopy, options }]) => (
        <Stack.Protected key={name} guard={open[door]}>
          <Stack.Screen name={name} options={options} dangerouslySingular={oneCopy && oneCopyId} />
        </Stack.Protected>
      ))}
    </Stack>
  );
}
