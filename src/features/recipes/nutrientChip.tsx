/*
 * Draws a small tile for one nutrient, icon and label above its figure, and a placeholder of the
 * same build made of skeleton bars. Both go through one frame, so padding, ground and width agree
 * and a row shouldn't jump when one takes the other's place.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Icon } from '@/ui/kit/icon';
import { Skeleton } from '@/ui/kit/skeleton';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { NUTRIENT_MARK } from '@/ui/meal/nutrientMark';

/**
 * Keeps the figure's line equally high for the large and the small type. The silhouette has to
 * match it: at four points to a spacing unit its bar is 16 high with 5 above and below, which
 * makes 26.
 */
const MACRO_LINE_HEIGHT = 26;
/**
 * The silhouette's round bar repeats this as `size-4.5`, so change the two together.
 */
const GLYPH_SIZE = 18;

interface NutrientChipProps {
  id: keyof typeof NUTRIENT_MARK;
  label: string;
  /** Formatted. */
  value: string;
  /** The unit's short word. */
  unit: string;
  /**
   * When false, `value` is still shown, but small and muted, and the unit is left out.
   */
  known: boolean;
  accessibilityLabel: string;
}

/** One nutrient's figure, beside others of its kind. */
export function NutrientChip({ id, label, value, unit, known, accessibilityLabel }: NutrientChipProps) {
  const { tone, glyph } = NUTRIENT_MARK[id];
  return (
    <ChipFrame accessibilityLabel={accessibilityLabel}>
      <View className="flex-row items-center gap-1">
        <Icon as={glyph} size={GLYPH_SIZE} className={tone} />
        <Text className="shrink text-2xs text-muted-foreground">{label}</Text>
      </View>
      <View className="flex-row flex-wrap items-baseline gap-0.75" style={{ minHeight: MACRO_LINE_HEIGHT }}>
        <NumericText
          className={known ? 'font-sans-bold text-base text-foreground' : 'text-sm text-subtle-foreground'}
        >
          {value}
        </NumericText>
        {known && <Text className="text-sm text-subtle-foreground">{unit}</Text>}
      </View>
    </ChipFrame>
  );
}

export const NutrientChipSilhouette = () => (
  <ChipFrame>
    <View className="flex-row items-center gap-1">
      <Skeleton className="size-4.5 rounded-full" />
      <Skeleton className="h-4 w-12 rounded-md" />
    </View>
    <Skeleton className="my-1.25 h-4 w-10 rounded-md" />
  </ChipFrame>
);

/**
 * With a label the tile is one accessible element, read by that label; without one, as in the
 * silhouette, the frame is no element of its own.
 */
const ChipFrame = ({
  accessibilityLabel,
  children,
}: {
  accessibilityLabel?: string;
  children: ReactNode;
}) => (
  <View
    accessible={accessibilityLabel !== undefined}
    aria-label={accessibilityLabel}
    className="min-w-0 flex-1 gap-2 rounded-2xl bg-muted px-2.5 py-3"
  >
    {children}
  </View>
);
