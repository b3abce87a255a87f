import type { Icon as Glyph } from 'phosphor-react-native';
import { View } from 'react-native';
import { cn } from './classList';
import { Icon } from './icon';
import { fitLabels, type LabelFit } from './segmentedFit';
import { NumericText } from './text/bidiText';
import { Text } from './text/text';
import { useFontScale } from './text/textScale';
import { fontSizes } from './theme/tokens';

const MAX_FONT_SCALE = 2.2;
/** How far labels may shrink to their segments, as a share of their size without text scaling. */
const SMALLEST = 0.7;
/** Inside both tracks. */
const ROOM_HEIGHT = 40;
const SIDES = 8;
const GAP = 6;
const ICON_SIZE = 14;

const SIZES = { system: fontSizes.sm.size, default: fontSizes['segmented-label'].size };

const LABELS = {
  system: { idle: 'text-foreground', active: 'font-sans-semibold text-foreground' },
  default: {
    idle: 'font-sans-semibold text-muted-foreground',
    active: 'font-sans-semibold text-brand',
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
  /** Where the label alone says too little: "45 דקות" for "45". */
  accessibilityLabel?: string;
  icon?: Glyph;
  /** A small number after the label; 0 shows none. */
  count?: number;
}

/** How the labels of a control with segments of this width are set. */
export function useLabelFit(
  options: readonly SegmentOption[],
  width: number,
  appearance: SegmentedAppearance,
): LabelFit {
  const textScale = Math.min(useFontScale(), MAX_FONT_SCALE);
  const size = SIZES[appearance];
  const countWidth = (count: number) => GAP + 12 + String(count).length * 8.5 * textScale;
  const texts = options.map(({ label, icon, count }) => ({
    label,
    beside: SIDES + (icon ? ICON_SIZE + GAP : 0) + (count ? countWidth(count) : 0),
  }));
  return fitLabels(texts, {
    width,
    height: ROOM_HEIGHT,
    size: size * textScale,
    smallest: size * SMALLEST,
  });
}

interface SegmentLabelProps {
  option: SegmentOption;
  fit: LabelFit;
  appearance: SegmentedAppearance;
  state: keyof typeof COUNTS;
  dimmed?: boolean;
}

/** What a segment holds. Each is drawn twice: at rest, and on the thumb that slides over it. */
export function SegmentLabel({ option, fit, appearance, state, dimmed = false }: SegmentLabelProps) {
  const label = LABELS[appearance][state];
  const count = COUNTS[state];
  const { lines, ...type } = fit;
  return (
    <View className="min-w-0 flex-1 flex-row items-center justify-center gap-1.5 px-1">
      {option.icon && <Icon as={option.icon} size={ICON_SIZE} className={cn('shrink-0', label)} />}
      <Text
        numberOfLines={lines}
        // The fit has taken the system's text size into account.
        maxFontSizeMultiplier={1}
        className={cn('shrink text-center', label, dimmed && 'opacity-50')}
        style={type}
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
