import { View } from 'react-native';
import { openAppSettings } from '@/platform/browser';
import { t } from '@/session/i18n/t';
import { Panel } from '@/ui/kit/panel';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';

/** In place of map and way, when the app may not know where the phone is. */
export const ActivityNoLocation = () => (
  <View className="absolute inset-0 justify-center bg-muted px-6 pt-40 pb-24">
    <Panel radius={28} surfaceClassName="items-center gap-3 p-6">
      <Text className="text-center font-sans-bold text-title">{t('app:activity.noLocationTitle')}</Text>
      <Text className="text-center text-body text-muted-foreground">{t('app:activity.noLocationBody')}</Text>
      <Button variant="secondary" onPress={openAppSettings}>
        {t('app:activity.openSettings')}
      </Button>
    </Panel>
  </View>
);
