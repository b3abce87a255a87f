import { View } from 'react-native';
import { openAppSettings } from '@/platform/browser';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { Panel } from '@/ui/kit/panel';
import { Button } from '@/ui/kit/press/button';
import { Text } from '@/ui/kit/text/text';
import { withAlpha } from '@/ui/kit/theme/colorText';
import { useBrandColor } from '@/ui/kit/theme/useColors';

/** In place of map and way, when the app may not know where the phone is. Under way, it leaves the foot to the buttons. */
export const ActivityNoLocation = ({ isUnderWay }: { isUnderWay: boolean }) => (
  <View className={cn('absolute inset-0 bg-muted pb-24', isUnderWay ? 'px-6 pt-24' : 'px-5 pt-40')}>
    <GreenLight />
    {/* In the middle, but never up under the header. */}
    <Panel
      radius={28}
      className={isUnderWay ? undefined : 'my-auto'}
      surfaceClassName="items-center gap-3 p-6"
    >
      <Text className="text-center font-sans-bold text-title">{t('app:activity.noLocationTitle')}</Text>
      <Text className="text-center text-body text-muted-foreground">{t('app:activity.noLocationBody')}</Text>
      <Button variant="secondary" onPress={openAppSettings}>
        {t('app:activity.openSettings')}
      </Button>
    </Panel>
  </View>
);

function GreenLight() {
  const brand = useBrandColor('umo-green');
  const light = `${withAlpha(brand, 0.15)}, ${withAlpha(brand, 0)} 62%`;
  return (
    <View
      className="pointer-events-none absolute inset-0"
      style={{ backgroundImage: `radial-gradient(ellipse 70% 70% at 50% 40%, ${light})` }}
    />
  );
}
