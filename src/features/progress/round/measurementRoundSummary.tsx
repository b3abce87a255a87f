/*
 * Lists every site of the round with its new value and the change from the earlier one, or with
 * the word for skipped, and closes with how many are missing. It changes nothing itself: a press
 * reports the row's place, and the owner of the round moves it there.
 */
import { Fragment } from 'react';
import { View } from 'react-native';
import {
  formatTenth,
  MEASUREMENT_ROUND_SITES,
  MEASUREMENT_SITE_LABELS,
  type ProgressEntrySeeds,
} from '@/domain/progress/bodyEntries';
import { changeBetween, signed } from '@/domain/progress/labels';
import { type MeasurementRoundState, roundWrites } from '@/domain/progress/round';
import { t } from '@/session/i18n/t';
import { CardSeparator } from '@/ui/kit/card';
import { Pressable } from '@/ui/kit/press/pressable';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

interface MeasurementRoundSummaryProps {
  round: MeasurementRoundState;
  seeds: ProgressEntrySeeds;
  onSelect: (place: number) => void;
}

/** What the round will save. Each row leads back to its site. */
export function MeasurementRoundSummary({ round, seeds, onSelect }: MeasurementRoundSummaryProps) {
  // Counts by `roundWrites`, the same function that supplies what gets saved, so the closing line
  // agrees with the save. With six sites and four writes, two are missing.
  const missing = MEASUREMENT_ROUND_SITES.length - roundWrites(round).length;
  return (
    <View className="py-2">
      {MEASUREMENT_ROUND_SITES.map((site, place) => {
        const label = MEASUREMENT_SITE_LABELS[site];
        // Undefined where the round holds no value for the site. The row goes by that alone, not
        // by the site's status, so any site without a value reads as skipped.
        const value = round.values[site];
        // Undefined where the site has no earlier entry.
        const previous = seeds.sites[site]?.value;
        // Zero stands both for no change and for nothing to compare, and in either case no change
        // is drawn. A first measurement thus shows its value alone.
        const change = value === undefined || previous === undefined ? 0 : changeBetween(previous, value);
        // Used for the visible text and for the spoken label, so the two can't differ.
        const reading =
          value === undefined ? t('app:progress.measurement.round.status.skipped') : formatTenth(value);
        return (
          <Fragment key={site}>
            {place > 0 && <CardSeparator />}
            <Pressable
              role="button"
              aria-label={t('app:progress.measurement.round.segment', { site: label, status: reading })}
              className="min-h-12 flex-row items-center justify-between gap-3 active:opacity-60"
              onPress={() => onSelect(place)}
            >
              <Text className="font-sans-semibold text-sm">{label}</Text>
              {value === undefined ? (
                <Text className="text-muted-foreground text-xs">{reading}</Text>
              ) : (
                <View className="flex-row items-baseline gap-2">
                  {change !== 0 && (
                    <BidiText className="font-sans-bold text-2xs text-brand">{signed(change)}</BidiText>
                  )}
                  <BidiText className="font-sans-bold text-sm">{reading}</BidiText>
                </View>
              )}
            </Pressable>
          </Fragment>
        );
      })}
      <CardSeparator className="mt-1" />
      <Text className="pt-2 text-muted-foreground text-xs">
        {missing === 0
          ? t('app:progress.measurement.round.summary.allTaken')
          : t('app:progress.measurement.round.summary.manyMissing', { count: missing })}
      </Text>
    </View>
  );
}
