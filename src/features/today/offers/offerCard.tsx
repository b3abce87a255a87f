/*
 * Draws one offer as a card: a picture, shade over it, the words at the foot, and a round button
 * in the top corner for putting it away. The card keeps no state; the caller supplies words,
 * picture and both actions. The button comes after the large press area and beside it, so a press
 * on it dismisses the offer without opening it.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { StyleSheet, View } from 'react-native';
import { t } from '@/session/i18n/t';
import { Icon } from '@/ui/kit/icon';
import { BlurImage } from '@/ui/kit/image/blurImage';
import type { ImageId } from '@/ui/kit/image/imageCatalog';
import { GlassIconButton } from '@/ui/kit/press/glassIconButton';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';
import { useArtworkScrim } from '@/ui/kit/theme/useColors';

export interface Offer {
  /**
   * Also the spoken name of the whole card, with `detail` as its hint.
   */
  title: string;
  detail: string;
  /** What a press leads to, where the title doesn't tell. */
  cta?: string;
  image: ImageId;
  testID: string;
  onPress: () => void;
  /**
   * Taking the card off the page is up to the caller; here the press is just passed on.
   */
  onDismiss: () => void;
}

/** Something that the coach proposes, over a picture. It can be put away for the day. */
export function TodayOfferCard({ offer }: { offer: Offer }) {
  const { title, detail, cta, image, testID, onPress, onDismiss } = offer;
  return (
    <View className="min-h-offer-card justify-end overflow-hidden rounded-first-day-card border border-border bg-muted">
      <BlurImage source={image} contentPosition="top" className="absolute inset-0" />
      <Scrims />
      <Pressable
        testID={testID}
        role="button"
        aria-label={title}
        accessibilityHint={detail}
        className="min-h-offer-card justify-end gap-0.5 p-4 pe-44 active:opacity-60"
        onPress={onPress}
      >
        <Text className="font-sans-bold text-brand-gradient-foreground text-lg">{title}</Text>
        <Text className="text-brand-gradient-foreground text-sm">{detail}</Text>
        {cta && (
          <View className="mt-1 flex-row items-center gap-1">
            <Text className="font-sans-bold text-brand-gradient-foreground text-sm">{cta}</Text>
            <Icon as={CaretLeftIcon} size={12} weight="bold" className="text-brand-gradient-foreground" />
          </View>
        )}
      </Pressable>
      <View className="absolute end-1.5 top-1.5">
        <GlassIconButton
          size={34}
          surface="media"
          fallbackIcon={<Icon as={XIcon} preset="status" weight="bold" />}
          accessibilityLabel={t('today:checkin.dismiss')}
          onPress={onDismiss}
        />
      </View>
    </View>
  );
}

/** Shade under the words: from the foot up, and from the right where they begin. */
function Scrims() {
  // The same scrim at strength 0, for the ends where the picture is to stay as it is.
  const clear = useArtworkScrim(0);
  // Makes the first shade slow to begin: it reaches 0.18 at about a third of the height and 0.68
  // at the foot. Half way between, at 0.66 of the height, it stands at 0.43.
  const mid = useArtworkScrim(0.18);
  const foot = useArtworkScrim(0.68);
  // Runs from the right edge and is gone at 84% of the way to the left. The gradient's points are
  // physical sides and don't turn with the reading direction, so this fits words that begin on the
  // right.
  const side = useArtworkScrim(0.64);
  return (
    <View className="pointer-events-none absolute inset-0">
      <LinearGradient
        colors={[clear, mid, foot]}
        locations={[0.04, 0.32, 1]}
        style={StyleSheet.absoluteFill}
      />
      <LinearGradient
        colors={[side, clear]}
        locations={[0, 0.84]}
        start={{ x: 1, y: 0 }}
        end={{ x: 0, y: 0 }}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}
