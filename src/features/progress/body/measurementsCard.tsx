/*
 * Shows the latest body measurements, or an invitation to take the first. Without a view the whole
 * row is the button and the pill on it is only a face; with one, a card shows the tiles side by
 * side and the pill itself is pressed. Both forms use the same callback and the same
 * `add-measurement` test id, so a test finds the entry point in either state.
 */
import { View } from 'react-native';
import type { MeasurementsCardView, MeasurementTileView } from '@/domain/progress/bodyCards';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { AddPill, AddPillFace } from '@/ui/kit/press/addPill';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { BidiText, NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { ChartDates } from '../chart/chartDates';
import { Sparkline } from '../chart/sparkline';
import { OfferRow } from '../offerRow';

interface MeasurementsCardProps {
  /** Null before the first. */
  view: MeasurementsCardView | null;
  onAddMeasurement: () => void;
}

/** What the tape says, where it was taken last. */
export function MeasurementsCard({ view, onAddMeasurement }: MeasurementsCardProps) {
  // Read before the branch because both forms need the two texts.
  const [title, add] = [t('pages:progress.measures.title'), t('pages:progress.measures.add')];
  if (!view) {
    // The promise is both the row's visible detail and the last part of its spoken label, after
    // the title and the name of the action.
    const promise = t('pages:progress.measures.promise');
    return (
      <OfferRow
        testID="add-measurement"
        title={title}
        detail={promise}
        accessibilityLabel={[title, add, promise].join(', ')}
        onPress={onAddMeasurement}
      >
        <AddPillFace label={add} />
      </OfferRow>
    );
  }
  return (
    <Card className="gap-3 p-4" testID="measurements-card">
      <View className="flex-row items-center justify-between gap-3">
        <Text className="min-w-0 shrink font-sans-semibold text-sm">{title}</Text>
        <AddPill testID="add-measurement" label={add} onPress={onAddMeasurement} />
      </View>
      <View className="flex-row gap-3">
        {view.tiles.map((tile) => (
          <Tile key={tile.id} {...tile} />
        ))}
      </View>
      <NumericText className="text-2xs text-muted-foreground">{view.detail}</NumericText>
    </Card>
  );
}

/**
 * The tile is read out as one element, so its label has to hold what the eye sees, plus the unit
 * that is only spoken. A label "Waist" with value "82" and delta "-1" is joined as "Waist", "82"
 * with the unit, and "-1". Without a delta that part is dropped, so no stray comma is left. An
 * empty trend takes the line and its dates away together, and the tile keeps just its label and
 * value.
 */
const Tile = ({ label, value, deltaLabel, trend, dates }: MeasurementTileView) => (
  <View
    {...READ_AS_ONE}
    aria-label={[label, `${value} ${t('common:units.cm')}`, ...(deltaLabel ? [deltaLabel] : [])].join(', ')}
    className="min-w-0 flex-1 gap-1 rounded-xl bg-muted p-3"
  >
    <Text numberOfLines={1} className="text-2xs text-muted-foreground">
      {label}
    </Text>
    <View className="flex-row flex-wrap items-baseline gap-x-1.5">
      <BidiText className="font-sans-bold text-heading">{value}</BidiText>
      {deltaLabel && <BidiText className="font-sans-semibold text-brand text-xs">{deltaLabel}</BidiText>}
    </View>
    {trend.length > 0 && (
      <View>
        <Sparkline samples={trend} height={22} dotRadius={0} />
        <ChartDates {...dates} />
      </View>
    )}
  </View>
);
