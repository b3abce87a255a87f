import { View } from 'react-native';
import { type ActivityFigures, paceSecondsPerKm, speedKph, valueFor } from '@/domain/walks/activityFigures';
import { type ActivityMode, tileLabel, tilesFor } from '@/domain/walks/activityModes';
import { useClockSeconds, type WalkClock } from '@/domain/watch/walkPause';
import { RestFigure } from '@/features/activity/figures/activityReadout';
import { formatNumber, formatPace, mmss } from '@/session/format';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { ACTIVITY_LIVE_COPY } from '../activityLiveCopy';

const MISSING = '–';
/** A way so short has no pace yet. */
const LEAST_KM = 0.05;

/** How fast it goes: on foot a pace, on wheels a speed. */
function rateOf(distanceKm: number | null, elapsedSeconds: number, mode: ActivityMode) {
  const covered = {
    distanceKm: distanceKm !== null && distanceKm >= LEAST_KM ? distanceKm : null,
    minutes: elapsedSeconds / 60,
  };
  if (mode === 'cycle') {
    const speed = speedKph(covered, mode);
    return { label: tileLabel('speed'), value: speed === null ? MISSING : formatNumber(speed, 1) };
  }
  const pace = paceSecondsPerKm(covered, mode);
  return { label: t('app:walk.paceShort'), value: pace === null ? MISSING : formatPace(pace) };
}

interface LiveFiguresProps {
  /** Null before the start. */
  clock: WalkClock | null;
  distanceKm: number | null;
  mode: ActivityMode;
}

/** Time, distance and pace, to be read from a hand that swings. Nothing else is drawn anew each second. */
export function LiveFigures({ clock, distanceKm, mode }: LiveFiguresProps) {
  const elapsed = useClockSeconds(clock);
  const rate = rateOf(distanceKm, elapsed, mode);
  return (
    <View className="gap-3">
      <Figure label={t(ACTIVITY_LIVE_COPY[mode].elapsed)} value={mmss(elapsed)} lead />
      <View className="flex-row gap-4">
        <Figure label={tileLabel('distance')} value={formatNumber(distanceKm ?? 0, 2)} />
        <Figure label={rate.label} value={rate.value} />
      </View>
    </View>
  );
}

/** What only a device that feels or counts it can tell; the others stand in large above. */
export const LiveTiles = ({ figures, mode }: { figures: ActivityFigures; mode: ActivityMode }) => (
  <View className="mt-1 flex-row gap-2 border-border border-t pt-2">
    {tilesFor(mode)
      .filter((tile) => tile !== 'distance' && tile !== 'speed')
      .map((tile) => (
        <RestFigure key={tile} tile={tile} value={valueFor(tile, figures)} className="items-center" />
      ))}
  </View>
);

/** Time and distance in a line, for the foot of the whole map. */
export function LiveFiguresLine({ clock, distanceKm }: LiveFiguresProps) {
  return (
    <View className="flex-row items-baseline justify-between px-2">
      <BidiText maxFontSizeMultiplier={1} className="font-sans-bold text-3xl">
        {mmss(useClockSeconds(clock))}
      </BidiText>
      <View className="flex-row items-baseline gap-1.5">
        <BidiText maxFontSizeMultiplier={1} className="font-sans-bold text-3xl">
          {formatNumber(distanceKm ?? 0, 2)}
        </BidiText>
        <Text className="font-sans-semibold text-muted-foreground text-sm">{tileLabel('distance')}</Text>
      </View>
    </View>
  );
}

interface FigureProps {
  label: string;
  value: string;
  lead?: boolean;
}

const Figure = ({ label, value, lead = false }: FigureProps) => (
  <View {...READ_AS_ONE} aria-label={`${label}: ${value}`} className={cn('items-center', !lead && 'flex-1')}>
    <BidiText
      numberOfLines={1}
      adjustsFontSizeToFit
      maxFontSizeMultiplier={1}
      className={cn(
        'text-center font-sans-bold',
        lead ? 'text-[88px] leading-[92px]' : 'text-[44px] leading-[50px]',
      )}
    >
      {value}
    </BidiText>
    <Text numberOfLines={1} className="font-sans-semibold text-base text-muted-foreground">
      {label}
    </Text>
  </View>
);
