/*
 * Shows a placeholder page: a header with a single back button above a message that the screen is
 * still being worked on. It takes no props and reads nothing from its route, so it looks the same
 * at whichever address it is mounted.
 */
import { useRouter } from 'expo-router';
import { CaretRightIcon } from 'phosphor-react-native/src/icons/CaretRight';
import { t } from '@/session/i18n/t';
import { HeaderShell } from '@/ui/chrome/header';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import { Icon } from '@/ui/kit/icon';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { GLASS_NAVIGATION_CONTROL_SIZE } from '@/ui/kit/press/roundControl';
import { StateMessage } from '@/ui/kit/stateMessage';

/** Stands at the address of a screen that the app doesn't have yet. */
export function ComingScreen() {
  const router = useRouter();
  // The layout passes its scroll values to the header function, which hands them on to the shell.
  // The button shows only an icon, so its label is what a screen reader announces.
  return (
    <ScreenLayout
      growContent
      header={({ offsetY, scrolled }) => (
        <HeaderShell offsetY={offsetY} scrolled={scrolled}>
          <GlassIconButton
            size={GLASS_NAVIGATION_CONTROL_SIZE}
            fallbackIcon={<Icon as={CaretRightIcon} preset="navigation" />}
            accessibilityLabel={t('common:actions.back')}
            onPress={() => leaveRoute(router, '/')}
          />
        </HeaderShell>
      )}
    >
      <StateMessage tone="working" title={t('app:coming.title')} body={t('app:coming.body')} />
    </ScreenLayout>
  );
}
