/*
 * Draws a value with an optional unit above its label, and builds on that a row of elapsed time
 * and pace. Durations come in as seconds, and the row works out the pace itself, leaving it out
 * when there is none.
 */
import { View } from 'react-native';
import { paceSecondsPerKm } from '@/domain/walks/activityFigures';
import { durationFigure } from '@/domain/walks/activityLabels';
import type { ActivityMode } from '@/domain/walks/activityModes';
import { formatPace } from '@/session/format';
import { t } from '@/session/i18n/t';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

interface ActivityFigureProps {
  label: string;
  value: string;
  unit?: string;
}

/**
 * The parts are read aloud as one phrase: label A, value 12 and unit x give "A: 12 x". Without a
 * unit the filter drops it, so no space trails.
 */
export const ActivityFigure = ({ label, value, unit }: ActivityFigureProps) => (
  <View
    {...READ_AS_ONE}
    aria-label={`${label}: ${[value, unit].filter(Boolean).join(' ')}`}
    className="min-w-0 flex-1"
  >
    <View className="flex-row items-baseline gap-1">
      <BidiText className="font-sans-semibold text-activity-rest">{value}</BidiText>
      {unit && <Text className="shrink text-muted-foreground text-xs">{unit}</Text>}
    </View>
    <Text numberOfLines={1} className="text-label text-muted-foreground">
      {label}
    </Text>
  </View>
);

interface ActivityElapsedPaceProps {
  distanceKm: number | null;
  elapsedSeconds: number;
  mode: ActivityMode;
}

export function ActivityElapsedPace({ distanceKm, elapsedSeconds, mode }: ActivityElapsedPaceProps) {
  // The pace function takes minutes, and the fraction is kept: 1830 seconds go in as 30.5. A null
  // pace leaves the elapsed time alone in the row.
  const pace = paceSecondsPerKm({ distanceKm, minutes: elapsedSeconds / 60 }, mode);
  return (
    <View className="flex-row gap-2">
      <ActivityFigure label={t('app:activity.elapsedLabel')} {...durationFigure(elapsedSeconds)} />
      {pace !== null && <PaceFigure pace={pace} />}
    </View>
  );
}

/** Seconds for a kilometre. */
export const PaceFigure = ({ pace }: { pace: number }) => (
  <ActivityFigure
    label={t('app:activity.paceLabel')}
    value={formatPace(pace)}
    unit={t('app:activity.paceUnit')}
  />
);
