import { Image, View } from 'react-native';
import { t } from '@/session/i18n/t';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Text } from '@/ui/kit/text/text';
import { traineeColor } from '@/ui/kit/theme/schemeColors';

const ICON = {
  width: 26,
  height: 26,
  borderRadius: 7,
  backgroundColor: traineeColor('splash-ground', 'light'),
};

/** Signs a picture that leaves the app: its icon, and where to find it. */
export const ShareCardFooter = () => (
  <View className="flex-row items-center justify-center gap-2 border-border border-t pt-3">
    <View {...DECORATIVE} className="items-center justify-center overflow-hidden" style={ICON}>
      <Image
        source={require('../../../assets/launch-mark.png')}
        style={{ width: 22, height: 22 }}
        resizeMode="contain"
      />
    </View>
    <Text className="text-muted-foreground text-xs">{t('common:brand.site')}</Text>
  </View>
);
