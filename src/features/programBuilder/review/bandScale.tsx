/*
 * Draws one cell per set in a row and, beneath it, a bracket from the low to the high end of the
 * band. Cells and bracket share one scale: the flex shares before, inside and after the bracket
 * add up to the number of cells, which keeps the bracket under the cells it speaks of. It holds no
 * state and is marked as decoration, so the figures need to be told elsewhere too.
 */
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { TONES, type VolumeTone } from './tones';

interface BandScaleProps {
  sets: number;
  /** The trainee's band. */
  low: number;
  high: number;
  tone: VolumeTone;
}

/** A cell for each set, over a brace that marks the trainee's band. */
export function BandScale({ sets, low, high, tone }: BandScaleProps) {
  // A part of a set takes a whole cell: 7.5 sets fill 8.
  const count = Math.ceil(sets);
  // With a band of 10 to 20, 7 sets give 20 cells: 7 filled, 3 dashed up to the low end, 10 faint.
  // With 23 sets the row grows to 23 filled cells, and 3 shares are left after the bracket.
  const total = Math.max(high, count);
  const { fill, missing } = TONES[tone];
  // An empty spacer. The clamp matters for a low end of 0, where `low - 1` would give a negative
  // share.
  const room = (from: number, to: number) => <View style={{ flex: Math.max(0, to - from) }} />;
  return (
    <View {...DECORATIVE} className="gap-1">
      <View className="flex-row gap-0.75">
        {Array.from({ length: total }, (_, place) => (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: cells are alike.
            key={place}
            className={cn(
              'aspect-square flex-1 rounded-sm',
              place < count ? fill : place < low ? `border border-dashed ${missing}` : 'bg-foreground/7',
            )}
          />
        ))}
      </View>
      <View className="flex-row">
        {room(0, low - 1)}
        <View className="items-center" style={{ flex: high - low + 1 }}>
          <View className="h-1.5 w-full rounded-b-sm border-muted-foreground/45 border-x border-b" />
          <View className="w-full flex-row justify-between">
            <BidiText className="text-2xs text-muted-foreground">{String(low)}</BidiText>
            <Text className="text-2xs text-muted-foreground">
              {t('training:programBuilder.volumeDrawer.myRange')}
            </Text>
            <BidiText className="text-2xs text-muted-foreground">{String(high)}</BidiText>
          </View>
        </View>
        {room(high, total)}
      </View>
    </View>
  );
}
