/*
 * Shows the trainee's weight under a heading whose add button is there in every state. With a
 * view, `Weight` puts the latest value next to the trend tile; without one, `Preview` draws a
 * sample line and says what weighing in will bring. All numbers arrive as finished text, so
 * nothing is calculated or rounded here.
 */
import { View } from 'react-native';
import type { WeightCardView } from '@/domain/progress/bodyCards';
import { t } from '@/session/i18n/t';
import { Card } from '@/ui/kit/card';
import { DECORATIVE } from '@/ui/kit/decorative';
import { AddPill } from '@/ui/kit/press/addPill';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { BidiText, NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { Sparkline } from '../chart/sparkline';
import { WeightTrendTile } from './weightTrendTile';

interface WeightCardProps {
  /** Null before the first weigh-in. */
  view: WeightCardView | null;
  /**
   * Called from the heading's pill in both states; the preview has no press of its own.
   */
  onAddWeight: () => void;
}

/** The latest weight, and how it came there. */
export const WeightCard = ({ view, onAddWeight }: WeightCardProps) => (
  <Card className="gap-3 p-4" testID="weight-card">
    <View className="flex-row items-center justify-between gap-3">
      <Text className="min-w-0 shrink font-sans-semibold text-sm">{t('common:labels.weight')}</Text>
      <AddPill testID="add-weight" label={t('pages:progress.weightCard.add')} onPress={onAddWeight} />
    </View>
    {view ? <Weight view={view} /> : <Preview />}
  </Card>
);

/**
 * Handles a view with a value but no line yet. With an empty `trend` the tile is left out, the
 * value may grow into its room, and a note asking for more weigh-ins appears above the detail.
 */
function Weight({ view }: { view: WeightCardView }) {
  // `deltaLabel` may be missing, and then it goes from the screen and from the spoken label alike.
  const { value, deltaLabel, trend, detail } = view;
  // Added here to both value and delta, so the view must deliver them bare. "80.5" and "-0.3" are
  // read out as the word for weight, then "80.5" and "-0.3", each followed by the unit. A label
  // that brought its own unit would say it twice.
  const unit = t('common:units.kg');
  return (
    <>
      {/* A narrow screen has no room for both beside each other. */}
      <View className="flex-row flex-wrap gap-3">
        <View
          {...READ_AS_ONE}
          aria-label={[
            t('common:labels.weight'),
            `${value} ${unit}`,
            ...(deltaLabel ? [`${deltaLabel} ${unit}`] : []),
          ].join(', ')}
          className="min-w-28 grow items-start justify-center rounded-xl bg-muted p-3"
        >
          {deltaLabel && (
            <View className="flex-row items-baseline gap-1">
              <BidiText className="font-sans-semibold text-brand text-xs">{deltaLabel}</BidiText>
              <Text className="font-sans-semibold text-brand text-xs">{unit}</Text>
            </View>
          )}
          <View className="flex-row items-baseline gap-1">
            <BidiText className="font-sans-bold text-heading">{value}</BidiText>
            <Text className="text-muted-foreground text-xs">{unit}</Text>
          </View>
        </View>
        {trend.length > 0 && <WeightTrendTile view={view} />}
      </View>
      <View>
        {trend.length === 0 && (
          <Text className="text-muted-foreground text-xs">{t('app:progress.overview.needMoreWeighIns')}</Text>
        )}
        <NumericText className="text-2xs text-muted-foreground">{detail}</NumericText>
      </View>
    </>
  );
}

/** What the line might look like. */
const SILHOUETTE = [0.86, 0.72, 0.78, 0.58, 0.5, 0.56, 0.34, 0.18];

/**
 * The line is made up, so it is marked as decoration, faded and closed to touches. Only the
 * sentence below it carries meaning.
 */
const Preview = () => (
  <View testID="ghost-preview" className="gap-3">
    <View {...DECORATIVE} className="pointer-events-none opacity-55">
      <Sparkline samples={SILHOUETTE} height={52} />
    </View>
    <Text className="text-muted-foreground text-xs">{t('pages:progress.weightCard.promise')}</Text>
  </View>
);
