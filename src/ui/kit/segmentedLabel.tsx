import type { Icon as Glyph } from 'phosphor-react-native';
import { View } from 'react-native';
import { NumericText } from './bidiText';
import { cn } from './classList';
import { Icon } from './icon';
import { Text } from './text';
import { useFontScale } from './textScale';

const MAX_FONT_SCALE = 2.2;
/** How far a label may shrink to its segment, as a share of its size without text scaling. */
const SMALLEST = 0.7;

const LABELS = {
  system: { idle: 'text-foreground text-sm', active: 'font-sans-semibold text-foreground text-sm' },
  default: {
    idle: 'font-sans-semibold text-muted-foreground text-segmented-label',
    active: 'font-sans-semibold text-brand text-segmented-label',
  },
};

const COUNTS = {
  idle: { pill: 'bg-foreground/8', number: 'text-muted-foreground' },
  active: { pill: 'bg-brand/14', number: 'text-brand' },
};

export type SegmentedAppearance = keyof typeof LABELS;

export interface SegmentOption<Key extends string = string> {
  key: Key;
  label: string;
  icon?: Glyph;
  /** A small number after the label; 0 shows none. */
  count?: number;
}

interface SegmentLabelProps {
  option: SegmentOption;
  appearance: SegmentedAppearance;
  state: keyof typeof COUNTS;
  dimmed?: boolean;
}

/** What a segment holds. Each is drawn twice: at rest, and on the thumb that slides over it. */
export function SegmentLabel({ option, appearance, state, dimmed = false }: SegmentLabelProps) {
  const label = LABELS[appearance][state];
  const count = COUNTS[state];
  const textScale = Math.min(useFontScale(), MAX_FONT_SCALE);
  return (
    <View className="min-w-0 flex-1 flex-row items-center justify-center gap-1.5 px-1">
      {option.icon && <Icon as={option.icon} className={cn('shrink-0', label)} />}
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        minimumFontScale={SMALLEST / textScale}
        maxFontSizeMultiplier={MAX_FONT_SCALE}
        className={cn('shrink', label, dimmed && 'opacity-50')}
      >
        {option.label}
      </Text>
      {option.count ? (
        <View className={cn('rounded-full px-1.5 py-0.5', count.pill)}>
          <NumericText
            numberOfLines={1}
            maxFontSizeMultiplier={MAX_FONT_SCALE}
            className={cn('font-sans-semibold text-segmented-count', count.number)}
          >
            {String(option.count)}
          </NumericText>
        </View>
      ) : null}
    </View>
  );
}
