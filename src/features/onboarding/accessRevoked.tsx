/*
 * Tells somebody that their access was revoked and offers a button to the support page. If that
 * page can't be opened, a dialog says so; otherwise the screen stays as it is.
 */
import { View } from 'react-native';
import { showDialog } from '@/platform/dialogs';
import { t } from '@/session/i18n/t';
import { openPublicLink, PUBLIC_LINKS } from '@/session/publicLinks';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';

export function AccessRevoked() {
  async function openSupport() {
    // The outcome comes as a boolean, so failure is told by `false` and not by a catch. A
    // rejection would pass by the dialog.
    if (await openPublicLink(PUBLIC_LINKS.support)) return;
    showDialog({
      title: t('app:settings.publicLinkFailed'),
      buttons: [{ id: 'close', label: t('ui:sheet.close') }],
    });
  }

  return (
    <View className="flex-1 items-center justify-center gap-3 bg-background px-6">
      <Text variant="title" className="text-center">
        {t('app:auth.revokedTitle')}
      </Text>
      <Text className="text-center text-muted-foreground">{t('app:auth.revokedBody')}</Text>
      <Button
        variant="secondary"
        className="mt-5 w-full"
        accessibilityLabel={t('app:auth.revokedSupport')}
        onPress={openSupport}
      >
        {t('app:auth.revokedSupport')}
      </Button>
    </View>
  );
}
