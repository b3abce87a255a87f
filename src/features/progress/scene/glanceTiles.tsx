/*
 * Shows the tiles side by side, each with a caption, a figure and up to two rows below it, and
 * reports a tile's `jump` when it is pressed. One frame lays out the loaded tiles and their
 * skeleton alike, so both follow the same measures. The figure and the rows choose their look from
 * the tile's data: words or a number, a meter, a trend or a plain line.
 */
import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { CaretUpIcon } from 'phosphor-react-native/src/icons/CaretUp';
import { MinusIcon } from 'phosphor-react-native/src/icons/Minus';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import {
  type GlanceJump,
  type GlanceRow,
  type GlanceTileView,
  glanceTileSpoken,
} from '@/domain/progress/glanceTiles';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Panel } from '@/ui/kit/panel';
import { impactLight } from '@/ui/kit/press/haptics';
import { SinkingPressable } from '@/ui/kit/press/sinkingPressable';
import { Skeleton } from '@/ui/kit/skeleton';
import { BidiText, NumericText } from '@/ui/kit/text/bidiText';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { useFontScale, useIsCramped } from '@/ui/kit/text/textScale';
import { fontSizes } from '@/ui/kit/theme/tokens';

const RADIUS = 26;
const PRESS_SCALE_DIP = 0.03;
/**
 * Keyed by a trend's `direction`, so a new direction needs its icon here.
 */
const TREND_ICONS = { up: CaretUpIcon, down: CaretDownIcon, flat: MinusIcon };

/**
 * Spread onto the tiles' texts. One line and a capped font scale keep them within the room the
 * frame sets aside.
 */
const CAPPED = { numberOfLines: 1, maxFontSizeMultiplier: HERO_MAX_FONT_SCALE };

interface GlanceTilesProps {
  tiles: readonly GlanceTileView[];
  /**
   * Gets the tile's `jump`, which is also its React key, so no two tiles may share one.
   */
  onJump: (to: GlanceJump) => void;
}

/** The page in three figures. Each leads to where it comes from. */
export function GlanceTiles({ tiles, onJump }: GlanceTilesProps) {
  // Three beside each other would cut every word.
  const isCramped = useIsCramped();
  // When cramped, each tile starts from two fifths of the width. Two take 80 percent plus the gap
  // and fit in a line; a third would make 120, so it wraps and grows to fill the next line.
  return (
    <View testID="glance-tiles" className={cn('flex-row gap-2', isCramped && 'flex-wrap')}>
      {tiles.map((tile) => (
        <SinkingPressable
          key={tile.jump}
          dip={PRESS_SCALE_DIP}
          testID={`glance-tile-${tile.jump}`}
          role="button"
          aria-label={glanceTileSpoken(tile)}
          className={isCramped ? 'grow basis-2/5' : 'flex-1'}
          onPress={() => {
            // The tap is felt before the jump starts.
            impactLight();
            onJump(tile.jump);
          }}
        >
          <Frame
            caption={
              <Text {...CAPPED} className="text-2xs text-artwork-foreground/70">
                {tile.label}
              </Text>
            }
            figure={<Figure {...tile} />}
            rows={tile.rows.map((row) => row && <Row row={row} />)}
          />
        </SinkingPressable>
      ))}
    </View>
  );
}

interface FrameProps {
  caption: ReactNode;
  figure: ReactNode;
  /**
   * Only the first two entries are used, and either may be empty. With [A, B] both slots fill.
   * With [null, B], `first ?? second` puts B in the upper slot and `first && second` leaves the
   * lower one empty, so B isn't drawn twice.
   */
  rows: readonly ReactNode[];
}

/** Every part keeps its room, so that all tiles are of one height; a single row stands right under the figure. */
const Frame = ({ caption, figure, rows: [first, second] }: FrameProps) => (
  <Panel
    className="flex-1"
    radius={RADIUS}
    surfaceClassName="flex-1 bg-brand-gradient-foreground/85 px-2.5 py-3"
  >
    {caption}
    <View className="min-h-9 justify-end">{figure}</View>
    <View className="min-h-4.5 justify-center">{first ?? second}</View>
    <View className="min-h-4.5 justify-center">{first && second}</View>
  </Panel>
);

function Figure({ figure, phrase, unit }: GlanceTileView) {
  // A phone makes a text tiny that has a hair less room than its line.
  const height = fontSizes.xl.lineHeight * useFontScale() + 1;
  // A phrase is words instead of a number: it is set smaller, doesn't shrink to fit, and its unit
  // is left out.
  if (phrase) {
    return (
      <Text {...CAPPED} className="font-sans-bold text-artwork-foreground text-base">
        {figure}
      </Text>
    );
  }
  // The height is fixed to the scaled line plus one, so a line of 28 at scale 1.2 gets 34.6. If
  // the width runs short, the number gives way, down to 70 percent of its size, while the unit
  // keeps its full width.
  return (
    <View className="flex-row items-baseline gap-x-1" style={{ height }}>
      <BidiText
        {...CAPPED}
        adjustsFontSizeToFit
        minimumFontScale={0.7}
        className="min-w-0 shrink font-sans-bold text-artwork-foreground text-xl"
      >
        {figure}
      </BidiText>
      {unit && (
        <NumericText {...CAPPED} className="shrink-0 text-2xs text-artwork-foreground/70">
          {unit}
        </NumericText>
      )}
    </View>
  );
}

function Row({ row }: { row: GlanceRow }) {
  // `fraction` is a share of one: 0.456 becomes a width of 46%. Anything above 1 is cut off by the
  // track's hidden overflow.
  if (row.kind === 'meter') {
    return (
      <View className="h-1 overflow-hidden rounded-full bg-artwork-foreground/10">
        <View
          className="h-full rounded-full bg-artwork-brand"
          style={{ width: `${Math.round(100 * row.fraction)}%` }}
        />
      </View>
    );
  }
  // Only a plain line can be muted. A trend takes the brand colour, like its icon.
  const isQuiet = row.kind === 'line' && row.tone === 'muted';
  return (
    <View className="flex-row items-center gap-1">
      {row.kind === 'trend' && (
        <Icon as={TREND_ICONS[row.direction]} size={12} weight="fill" className="text-artwork-brand" />
      )}
      <NumericText
        {...CAPPED}
        adjustsFontSizeToFit
        minimumFontScale={0.8}
        className={cn(
          'min-w-0 shrink text-2xs',
          isQuiet ? 'text-artwork-foreground/70' : 'font-sans-semibold text-artwork-brand',
        )}
      >
        {row.text}
      </NumericText>
    </View>
  );
}

/** The tiles are light by day and by night. */
const Block = ({ className }: { className: string }) => (
  <Skeleton className={cn('bg-artwork-foreground/10', className)} />
);

/**
 * Goes through the same frame as the real tiles, so the page hardly moves when they arrive. The
 * three names serve only as keys, and the single row leaves the lower slot empty but keeps its
 * room.
 */
export const GlanceTilesSkeleton = () => (
  <View testID="glance-tiles-loading" className="flex-row gap-2">
    {['steps', 'body', 'training'].map((place) => (
      <View key={place} className="flex-1">
        <Frame
          caption={<Block className="my-0.5 h-3 w-14" />}
          figure={<Block className="h-6 w-16" />}
          rows={[<Block key="row" className="h-2.5 w-12" />]}
        />
      </View>
    ))}
  </View>
);
