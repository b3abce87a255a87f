/*
 * Draws the card for the latest record: the lift, its load, the gain if there is one, and a small
 * chart of the loads before it. A screen reader gets all of the text as one label, so the chart is
 * marked as decoration and the label has to name whatever matters. BarRun scales the bars to the
 * highest load shown and fills up a short history from the left.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import type { RecordRowView } from '@/domain/progress/records';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { BidiText, NumericText } from '@/ui/kit/text/bidiText';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { useBrandGradient } from '@/ui/kit/theme/useColors';

/**
 * The gradient runs from the top start corner to the opposite one.
 */
const CORNER = { start: { x: 0, y: 0 }, end: { x: 1, y: 1 } };
const INK = 'text-brand-gradient-foreground';

/** The latest record, while it is news. */
export const HeroRecord = ({
  view: { lift, value, load, repsLabel, deltaLabel, run, runCaption, whenLabel },
}: {
  /**
   * Value is the bare figure set in large type with the unit beside it, while load goes into the
   * spoken label. An empty or missing deltaLabel leaves the gain out of both the label and the
   * card.
   */
  view: RecordRowView;
}) => (
  <View
    {...READ_AS_ONE}
    aria-label={[
      t('pages:progress.records.heroTitle'),
      lift,
      load,
      repsLabel,
      whenLabel,
      ...(deltaLabel ? [t('pages:progress.records.delta', { amount: deltaLabel })] : []),
    ].join(', ')}
    testID="record-hero"
    className="gap-3 overflow-hidden rounded-card p-4.5"
  >
    <LinearGradient {...CORNER} colors={useBrandGradient('umo-green')} style={StyleSheet.absoluteFill} />
    <View className="gap-0.5">
      <Text className={cn('font-sans-semibold text-xs', INK)}>{t('pages:progress.records.heroTitle')}</Text>
      <Text numberOfLines={2} className={cn('font-sans-bold text-base', INK)}>
        {lift}
      </Text>
    </View>
    <View className="flex-row flex-wrap items-baseline gap-x-2">
      <BidiText
        maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
        className={cn('font-sans-bold text-hero-value-strong tracking-tight', INK)}
      >
        {value}
      </BidiText>
      <NumericText className={cn('font-sans-semibold text-sm', INK)}>
        {`${t('common:units.kg')} · ${repsLabel}`}
      </NumericText>
      {deltaLabel && (
        <View className="ms-auto self-center rounded-full bg-brand-gradient-foreground/90 px-2.5 py-1">
          <NumericText className="font-sans-semibold text-2xs text-artwork-brand">
            {t('pages:progress.records.delta', { amount: deltaLabel })}
          </NumericText>
        </View>
      )}
    </View>
    <BarRun values={run} />
    <View className="flex-row items-baseline justify-between gap-3">
      <NumericText className={cn('min-w-0 shrink text-2xs', INK)}>{runCaption}</NumericText>
      <NumericText className={cn('shrink-0 text-2xs', INK)}>{whenLabel}</NumericText>
    </View>
  </View>
);

/**
 * The fewest bars that are drawn. Up to twice as many loads are shown before the oldest fall away.
 */
const SLOTS = 7;
const HEIGHT = 64;
/**
 * The height of an empty place, and the floor for real loads: 5 against a highest of 100 would be
 * 3.2 high and is drawn at 8.
 */
const LEAST = 8;

/** The loads that led to the record, which stands out at the end. */
function BarRun({ values }: { values: readonly number[] }) {
  // Cut from the end, so the record itself stays in. Of 20 loads the last 14 remain.
  const shown = values.slice(-2 * SLOTS);
  // Heights are measured from zero against this: with 50 and 100 the bars are 32 and 64 high. With
  // no loads at all it is -Infinity, but then every bar is an empty place and nothing is divided
  // by it.
  const top = Math.max(...shown);
  // Three loads get four empty places in front, so the record stays at the far end. With ten, 7 -
  // 10 would be negative, and Array throws on a negative length, hence the lower bound of 0.
  const bars = [...Array<null>(Math.max(0, SLOTS - shown.length)).fill(null), ...shown];
  return (
    <View {...DECORATIVE} className="flex-row items-end gap-2" style={{ height: HEIGHT }}>
      {bars.map((value, place) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: a bar is its place.
          key={place}
          className={cn(
            'flex-1 rounded-sm',
            value === null && 'bg-brand-gradient-foreground/35',
            value !== null && 'bg-brand-gradient-foreground/55',
            place === bars.length - 1 && 'bg-brand-gradient-foreground/92',
          )}
          style={{ height: value === null ? LEAST : Math.max(LEAST, (value / top) * HEIGHT) }}
        />
      ))}
    </View>
  );
}
