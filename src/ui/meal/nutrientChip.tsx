/*
 * Draws a small card with a nutrient's glyph and label above its figure, and a skeleton of the
 * same card for loading. Both are built on one frame, so they share padding, colour and the way
 * they split a row's width. The caller hands over finished strings; the chip only decides which of
 * them to show and in what ink.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Skeleton } from '@/ui/kit/skeleton';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { NUTRIENT_MARK } from './nutrientMark';

/**
 * The least height of the figure's row, which still grows when its parts wrap or the text is
 * larger.
 */
const MACRO_LINE_HEIGHT = 15;
const GLYPH_SIZE = 18;

interface NutrientChipProps {
  id: keyof typeof NUTRIENT_MARK;
  label: string;
  /** Formatted. */
  value: string;
  /** The unit's short word. */
  unit: string;
  /** After the figure, as in "/ 120". */
  target?: string;
  isOverTarget?: boolean;
  /**
   * False draws the value small and faint, and drops the target and the unit beside it. A unit up
   * by the label stays.
   */
  known?: boolean;
  /**
   * Moves the unit from behind the label to behind the figure.
   */
  unitBesideValue?: boolean;
  /** Makes the chip one thing to screen readers. */
  accessibilityLabel?: string;
}

/** One nutrient's figure, beside others of its kind. */
export function NutrientChip({
  id,
  label,
  value,
  unit,
  target,
  isOverTarget = false,
  known = true,
  unitBesideValue = false,
  accessibilityLabel,
}: NutrientChipProps) {
  const { tone, glyph } = NUTRIENT_MARK[id];
  // Takes effect only for a known value; an unknown one keeps its faint ink even when isOverTarget
  // is set.
  const ink = isOverTarget ? 'text-over-target' : 'text-foreground';
  return (
    <ChipFrame accessibilityLabel={accessibilityLabel}>
      <View className="flex-row items-center gap-1">
        <Icon as={glyph} size={GLYPH_SIZE} className={tone} />
        <Text className="shrink text-2xs text-muted-foreground">{label}</Text>
        {!unitBesideValue && <Text className="text-2xs text-subtle-foreground">{unit}</Text>}
      </View>
      <View className="flex-row flex-wrap items-baseline gap-0.75" style={{ minHeight: MACRO_LINE_HEIGHT }}>
        <NumericText
          className={known ? cn('font-sans-bold text-base', ink) : 'text-sm text-subtle-foreground'}
        >
          {value}
        </NumericText>
        {known && unitBesideValue && <Text className="text-sm text-subtle-foreground">{unit}</Text>}
        {known && target && <NumericText className="text-sm text-subtle-foreground">{target}</NumericText>}
      </View>
    </ChipFrame>
  );
}

/**
 * Passes no label to the frame, so it isn't an element of its own to screen readers.
 */
export const NutrientChipSilhouette = () => (
  <ChipFrame>
    <View className="flex-row items-center gap-1">
      <Skeleton className="size-4.5 rounded-full" />
      <Skeleton className="h-4 w-12 rounded-md" />
    </View>
    <Skeleton className="h-4 w-10 rounded-md" />
  </ChipFrame>
);

const ChipFrame = ({
  accessibilityLabel,
  children,
}: {
  /**
   * Giving it is what makes the frame a single accessible element; without it the texts inside are
   * left to speak for themselves.
   */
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
