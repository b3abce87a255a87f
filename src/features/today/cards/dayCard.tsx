/*
 * Lays out one pressable row with three lines of text beside a picture. It holds no state: the
 * caller supplies finished strings and decides what a press does.
 */
import { View } from 'react-native';
import { cardClassName } from '@/ui/kit/card';
import { BlurImage } from '@/ui/kit/image/blurImage';
import type { ImageId } from '@/ui/kit/image/imageCatalog';
import { PressRow } from '@/ui/kit/press/pressRow';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

interface DayCardProps {
  eyebrow: string;
  title: string;
  detail: string;
  /**
   * `label` describes the picture by itself, apart from the label of the row.
   */
  art: { image: ImageId; label: string };
  /**
   * Becomes the accessibility label of the whole row, so it should say what the three visible
   * texts say together.
   */
  spoken: string;
  testID?: string;
  onPress?: () => void;
}

/** Something that belongs to this day, with its picture. */
export const DayCard = ({ eyebrow, title, detail, art, spoken, testID, onPress }: DayCardProps) => (
  <PressRow
    testID={testID}
    accessibilityLabel={spoken}
    className={cardClassName('default', 'flex-row items-center gap-3 p-3')}
    onPress={onPress}
  >
    <View className="min-w-0 flex-1 gap-0.5 ps-1">
      <Text className="text-muted-foreground text-xs">{eyebrow}</Text>
      <Text numberOfLines={2} className="font-sans-bold text-base">
        {title}
      </Text>
      <NumericText className="text-muted-foreground text-sm">{detail}</NumericText>
    </View>
    <BlurImage
      source={art.image}
      accessibilityLabel={art.label}
      contentPosition="bottom"
      className="size-18 rounded-xl"
    />
  </PressRow>
);
