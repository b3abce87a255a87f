/*
 * Puts the watch settings page together and decides which of its two sheets is open. Data comes
 * from useWatchSettings and flows down to the sections and sheets, while their presses come back
 * as callbacks that open a sheet, save preferences or reach the watch. The warning card and the
 * connection row open the same sheet.
 */
import { useState } from 'react';
import { useWatchSettings } from '@/domain/settings/useWatchSettings';
import { t } from '@/session/i18n/t';
import { Text } from '@/ui/kit/text/text';
import { withReadingText } from '@/ui/kit/text/textScale';
import { SettingsPage } from '../settingsPage';
import { WatchConnection, WatchConnectionSheet, WatchConnectionWarning } from './watchConnection';
import { WatchPreferenceControls } from './watchPreferenceControls';
import { WatchPreviewSheet } from './watchPreviewSheet';

/** What the watch does by itself, and how it is connected. */
export const WatchSettingsScreen = withReadingText(() => {
  const { available, accountScope, preferences, status, saveError, update, preview, retry } =
    useWatchSettings();
  // One value for both sheets, so they can't be open together; null means that neither is. It
  // lives outside the keyed sheets, so a change of account resets what they hold inside but not
  // which one is open.
  const [open, setOpen] = useState<'connection' | 'preview' | null>(null);
  const close = () => setOpen(null);
  const connection = { available, status };
  const openConnection = () => setOpen('connection');
  // Another account's sheets begin anew.
  const owner = accountScope ?? 'signed-out';
  return (
    <>
      <SettingsPage title={t('app:watchSettings.title')}>
        <WatchConnectionWarning {...connection} onPress={openConnection} />
        <WatchPreferenceControls
          preferences={preferences}
          disabled={!available}
          update={update}
          onPreview={() => setOpen('preview')}
        />
        {saveError && (
          <Text aria-live="polite" className="text-center text-destructive text-sm">
            {t('app:watchSettings.saveFailed')}
          </Text>
        )}
        <WatchConnection {...connection} onPress={openConnection} />
      </SettingsPage>
      <WatchPreviewSheet
        key={`preview:${owner}`}
        {...connection}
        open={open === 'preview'}
        onClose={close}
        preferences={preferences}
        preview={preview}
      />
      <WatchConnectionSheet
        key={`connection:${owner}`}
        {...connection}
        open={open === 'connection'}
        onClose={close}
        retry={retry}
      />
    </>
  );
});
