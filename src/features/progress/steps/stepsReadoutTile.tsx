/*
 * Puts a range switch over a tile with the step figure and its bars. The range belongs to the
 * parent, which supplies the matching view; the chosen bar is kept here. Figure and bars both get
 * that same choice, so the readout tells of the highlighted bar.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { type StepsHeroView, type StepsRange, stepsReadout } from '@/domain/progress/stepsHero';
import { t } from '@/session/i18n/t';
import { GlassSegmented } from '@/ui/kit/segmented';
import { NumericText } from '@/ui/kit/text/bidiText';
import { RollingReadout } from './rollingReadout';
import { StepsBars } from './stepsBars';

interface StepsReadoutTileProps {
  view: StepsHeroView;
  range: StepsRange;
  onRangeChange: (range: StepsRange) => void;
}

/**
 * The const assertion keeps each key a literal, so that the selected key fits StepsRange.
 */
const RANGES = [
  { key: 'day', label: t('pages:progress.steps.ranges.day') },
  { key: 'week', label: t('pages:progress.steps.ranges.week') },
  { key: 'month', label: t('pages:progress.steps.ranges.month') },
] as const;

/** The steps of a day, a week or a month, with a bar for each part of it that can be looked at alone. */
export function StepsReadoutTile({ view, range, onRangeChange }: StepsReadoutTileProps) {
  // A place in view.periods; null reads the view without a chosen part. Pressing the chosen bar
  // again returns to null: with 2 chosen, a press on 2 clears it and a press on 4 moves to 4.
  const [selected, setSelected] = useState<number | null>(null);
  return (
    <>
      <GlassSegmented
        options={RANGES}
        value={range}
        onSelect={(key) => {
          // A place counts only within its own range: left standing, it would pick an unrelated
          // bar in the next one.
          setSelected(null);
          onRangeChange(key);
        }}
      />
      <View testID="steps-readout-tile" className="gap-4 rounded-panel bg-muted p-4">
        <View className="items-start gap-1">
          <RollingReadout {...stepsReadout(view, selected)} />
          {view.chipLabel && (
            <View className="rounded-full bg-brand/10 px-2.5 py-1">
              <NumericText className="font-sans-semibold text-2xs text-brand">{view.chipLabel}</NumericText>
            </View>
          )}
        </View>
        <View className="gap-2">
          <StepsBars
            periods={view.periods}
            selected={selected}
            onSelect={(place) => setSelected(place === selected ? null : place)}
          />
          <NumericText className="text-center text-2xs text-muted-foreground">{view.windowLabel}</NumericText>
        </View>
        {view.targetCaption && (
          <NumericText className="text-2xs text-muted-foreground">{view.targetCaption}</NumericText>
        )}
      </View>
    </>
  );
}
