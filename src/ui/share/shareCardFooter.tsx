/*
 * Lays out a bordered row with the app's mark at one end and the site text, taken from the
 * translations, at the other.
 */
import { Image, View } from 'react-native';
import { t } from '@/session/i18n/t';
import { DECORATIVE } from '@/ui/kit/decorative';
import { BidiText } from '@/ui/kit/text/bidiText';
import { traineeColor } from '@/ui/kit/theme/schemeColors';

/**
 * Names the light scheme outright, so the ground doesn't follow the current theme. The 22-point
 * mark centred in 26 leaves 2 points on each side.
 */
const ICON = {
  width: 26,
  height: 26,
  borderRadius: 7,
  backgroundColor: traineeColor('splash-ground', 'light'),
};

/** Signs a picture that leaves the app: its icon, and where to find it. */
export const ShareCardFooter = () => (
  <View className="flex-row items-center justify-between border-border border-t pt-3">
    <View {...DECORATIVE} className="items-center justify-center overflow-hidden" style={ICON}>
      <Image
        source={require('../../../assets/launch-mark.png')}
        style={{ width: 22, height: 22 }}
        resizeMode="contain"
      />
    </View>
    <BidiText className="text-2xs text-muted-foreground">{t('common:brand.site')}</BidiText>
  </View>
);
