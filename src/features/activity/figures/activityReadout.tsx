/*
 * Lays out an activity's figures, the distance large on top and the mode's other tiles in a row
 * beneath. The mode chooses the tiles, the caller's omit list thins them, and each remaining value
 * is looked up in the one figures object. The shown text and the spoken label go through the same
 * formatter, so they agree. Null stands for an unknown value throughout: it is drawn as a muted
 * dash.
 */
import type { Icon as Glyph } from 'phosphor-react-native';
import { FlameIcon } from 'phosphor-react-native/src/icons/Flame';
import { FootprintsIcon } from 'phosphor-react-native/src/icons/Footprints';
import { GaugeIcon } from 'phosphor-react-native/src/icons/Gauge';
import { HeartIcon } from 'phosphor-react-native/src/icons/Heart';
import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { View } from 'react-native';
import { type ActivityFigures, valueFor } from '@/domain/walks/activityFigures';
import { type ActivityMode, type ActivityTile, tileLabel, tilesFor } from '@/domain/walks/activityModes';
import { formatNumber } from '@/session/format';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

/**
 * The record covers the whole tile type, so a tile added there without an icon here fails the type
 * check.
 */
const TILE_ICONS: Record<ActivityTile, Glyph> = {
  distance: MapPinIcon,
  speed: GaugeIcon,
  steps: FootprintsIcon,
  calories: FlameIcon,
  heartRate: HeartIcon,
};

/**
 * Tiles without an entry give undefined, which leaves the digits to the formatter's default.
 */
const FRACTION_DIGITS: Partial<Record<ActivityTile, number>> = { distance: 2, speed: 1 };
const MISSING = '–';

/**
 * Only null counts as missing. A measured 0 is formatted as a number and not as a dash.
 */
const written = (tile: ActivityTile, value: number | null): string =>
  value === null ? MISSING : formatNumber(value, FRACTION_DIGITS[tile]);

/**
 * Made to be spread into a View. For null it adds nothing, so the dash gets no spoken label of its
 * own and the texts inside stay as they are.
 */
const readOut = (tile: ActivityTile, value: number | null) =>
  value === null
    ? {}
    : ({ ...READ_AS_ONE, 'aria-label': `${tileLabel(tile)}: ${written(tile, value)}` } as const);

interface ActivityReadoutProps {
  figures: ActivityFigures;
  /**
   * Decides which tiles exist at all, before the omit list is applied.
   */
  mode: ActivityMode;
  /** Those that can't be known here. */
  omit?: readonly ActivityTile[];
}

/** The distance in large, and under it what else is known. */
export const ActivityReadout = ({ figures, mode, omit = [] }: ActivityReadoutProps) => (
  <View className="gap-3">
    {!omit.includes('distance') && <Distance km={figures.distanceKm} />}
    <View className="flex-row gap-2">
      {tilesFor(mode)
        .filter((tile) => tile !== 'distance' && !omit.includes(tile))
        .map((tile) => (
          <RestFigure key={tile} tile={tile} value={valueFor(tile, figures)} />
        ))}
    </View>
  </View>
);

/**
 * Stays in place with a dash when the distance is null; only the omit list removes it, and the
 * dividing line goes with it. The font multiplier stops the already large number from growing
 * beyond 1.2 times with the system's text size.
 */
const Distance = ({ km }: { km: number | null }) => (
  <>
    <View {...readOut('distance', km)} className="flex-row items-baseline gap-2">
      <BidiText
        maxFontSizeMultiplier={1.2}
        className={
          km === null
            ? 'font-sans-bold text-activity-lead text-muted-foreground'
            : 'font-sans-bold text-activity-lead'
        }
      >
        {written('distance', km)}
      </BidiText>
      <View className="flex-row items-center gap-1">
        <Icon as={MapPinIcon} size={15} weight="fill" className="text-brand" />
        <Text className="font-sans-semibold text-body text-brand">{tileLabel('distance')}</Text>
      </View>
    </View>
    <View className="h-px bg-border" />
  </>
);

interface RestFigureProps {
  /**
   * Picks the icon, the label and the number of decimals together, so these can't get out of step.
   */
  tile: ActivityTile;
  value: number | null;
  /**
   * Merged after the base classes, for a caller that needs to adjust the layout.
   */
  className?: string;
}

/** One of the smaller figures; a dash where nothing measures it. */
export const RestFigure = ({ tile, value, className }: RestFigureProps) => (
  <View {...readOut(tile, value)} className={cn('min-w-0 flex-1 gap-0.5', className)}>
    <BidiText
      className={
        value === null
          ? 'font-sans-semibold text-activity-rest text-muted-foreground'
          : 'font-sans-semibold text-activity-rest'
      }
    >
      {written(tile, value)}
    </BidiText>
    <View className="flex-row items-center gap-1">
      <Icon as={TILE_ICONS[tile]} size={13} className="text-muted-foreground" />
      <Text numberOfLines={1} className="shrink text-label text-muted-foreground">
        {tileLabel(tile)}
      </Text>
    </View>
  </View>
);
