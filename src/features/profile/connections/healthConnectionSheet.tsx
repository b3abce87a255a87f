/*
 * A sheet whose whole content is its title, a status line and three buttons for the step
 * connection. State and actions come from one hook, which is also given onClose and so can close
 * the sheet itself. The buttons differ in when they are busy or disabled, as the three actions
 * don't depend on the same state.
 */
import { ArrowClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowClockwise';
import { HeartIcon } from 'phosphor-react-native/src/icons/Heart';
import { View } from 'react-native';
import { useHealthConnectionActions } from '@/domain/walks/useHealthConnectionActions';
import { t } from '@/session/i18n/t';
import { DECORATIVE } from '@/ui/kit/decorative';
import { HealthLogo } from '@/ui/kit/image/healthLogo';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Sheet } from '@/ui/kit/sheets/sheet';

interface HealthConnectionSheetProps {
  open: boolean;
  onClose: () => void;
}

/** Sends the steps now, shows what the app may read, or ends it all. */
export function HealthConnectionSheet({ open, onClose }: HealthConnectionSheetProps) {
  // What the buttons do lives in this hook; the sheet adds no confirmation or error handling of
  // its own.
  const { health, managePermissions, stopSync } = useHealthConnectionActions(onClose);
  const { available, enabled, busy, syncing, statusLine, refresh } = health;
  // An empty status line falls back to the general text as well, since the choice is made with ||.
  // The sync button is busy during either kind of work and needs a connection that is both
  // available and enabled. The stop button is busy for busy alone, so a running sync by itself
  // doesn't make it so, and the permissions button depends on neither.
  return (
    <Sheet
      open={open}
      onClose={onClose}
      title={t('app:settings.appleHealth')}
      subtitle={statusLine || t('app:profile.healthConnection.syncActive')}
      titleIcon={
        <View {...DECORATIVE}>
          <HealthLogo />
        </View>
      }
      initialSize="fit"
      footer={
        <View className="gap-3">
          <GlassPillButton
            variant="activity"
            icon={ArrowClockwiseIcon}
            testID="health-sync-now"
            label={t('app:profile.healthConnection.syncNow')}
            busy={busy || syncing}
            disabled={!available || !enabled}
            onPress={refresh}
          />
          <GlassPillButton
            variant="activity"
            icon={HeartIcon}
            testID="health-permissions"
            label={t('app:profile.healthConnection.permissions')}
            onPress={managePermissions}
          />
          <GlassPillButton
            variant="activity"
            tone="destructive"
            testID="health-stop-sync"
            label={t('app:profile.healthConnection.stop')}
            busy={busy}
            onPress={stopSync}
          />
        </View>
      }
    />
  );
}
