/*
 * Draws one bar for each row of weekly sets, with a legend of the same colours under the list. In
 * a bar three fills start at the same edge and overlap, and a thin upright mark for the minimum
 * lies on top. The component does no arithmetic on sets: the caller supplies the wording and the
 * shares.
 */
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

interface WeeklySetsRow {
  id: string;
  label: string;
  /** The sets done, planned and needed, in words. */
  sets: string;
  /**
   * When set, it replaces the figures, leaves out the bar and takes the place of
   * `accessibilityLabel`, which then goes unused.
   */
  exemptNote: string | null;
  /**
   * Fractions of the bar's full width, so all four must be scaled by the same number of sets: 0.5
   * becomes 50%. They belong between 0 and 1, as nothing here clamps them.
   */
  shares: { done: number; planned: number; minimum: number; high: number };
  accessibilityLabel: string;
}

/** How much of the week's sets each muscle group has had, beside what it needs. */
export const WeeklySetsCard = ({ rows }: { rows: readonly WeeklySetsRow[] }) => (
  <View className="gap-4">
    <Text className="font-sans-bold text-label">{t('training:programWhy.weeklySets.title')}</Text>
    <View className="gap-3.5">
      {rows.map((row) => (
        <SetsRow key={row.id} {...row} />
      ))}
    </View>
    <View {...DECORATIVE} className="flex-row flex-wrap gap-x-4 gap-y-1">
      <Legend swatch="h-2 w-4 bg-brand" text={t('training:programWhy.weeklySets.done')} />
      <Legend swatch="h-2 w-4 bg-foreground/45" text={t('training:programWhy.weeklySets.planned')} />
      <Legend swatch="h-3 w-0.5 bg-foreground" text={t('training:programWhy.weeklySets.minimum')} />
      <Legend swatch="h-2 w-4 bg-foreground/10" text={t('training:programWhy.weeklySets.high')} />
    </View>
  </View>
);

/**
 * `swatch` carries the size as well as the colour, so that the minimum can be shown as an upright
 * line like its mark in the bar.
 */
const Legend = ({ swatch, text }: { swatch: string; text: string }) => (
  <View className="flex-row items-center gap-1.5">
    <View className={cn('rounded-full', swatch)} />
    <Text className="text-2xs text-muted-foreground">{text}</Text>
  </View>
);

function SetsRow({ label, sets, exemptNote, shares, accessibilityLabel }: WeeklySetsRow) {
  // Later fills cover earlier ones, so the order from high to done matters. With done 0.3, planned
  // 0.5 and high 0.9, brand runs to 30%, the planned tint shows from there to 50% and the palest
  // to 90%. Painted the other way round, the wider fills would lie over the done part.
  return (
    <View
      {...READ_AS_ONE}
      aria-label={exemptNote ? `${label}: ${exemptNote}` : accessibilityLabel}
      className="gap-1.5"
    >
      <View className="flex-row flex-wrap items-baseline justify-between gap-x-3">
        <Text className="font-sans-medium text-sm">{label}</Text>
        <NumericText className="shrink text-muted-foreground text-xs">{exemptNote ?? sets}</NumericText>
      </View>
      {!exemptNote && (
        <View className="h-2 rounded-full bg-muted">
          <Fill share={shares.high} className="bg-foreground/10" />
          <Fill share={shares.planned} className="bg-foreground/45" />
          <Fill share={shares.done} className="bg-brand" />
          <View
            className="absolute -inset-y-1 -ms-px w-0.5 rounded-full bg-foreground"
            style={{ start: `${100 * shares.minimum}%` }}
          />
        </View>
      )}
    </View>
  );
}

/** However little was done, it can be seen. */
const Fill = ({ share, className }: { share: number; className: string }) =>
  share > 0 && (
    <View
      className={cn('absolute inset-y-0 start-0 min-w-2 rounded-full', className)}
      style={{ width: `${100 * share}%` }}
    />
  );
