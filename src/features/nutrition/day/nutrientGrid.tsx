/*
 * Shows a day's nutrients as rows of tiles, with a line of coaching and a button that folds the
 * lesser ones away. The caller's order decides what stays visible: the first three make the first
 * row, and the rest make a second row that is mounted only while unfolded. Each tile turns one row
 * of data into a figure beside its target and a bar. Motion for folding comes from the shared
 * scene hook.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { MacroRow } from '@/domain/meals/day/macroRow';
import { macroIsOverTarget } from '@/domain/meals/day/overTarget';
import { nutrientCellUnitWord } from '@/domain/meals/words/nutrientWords';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Pressable } from '@/ui/kit/press/pressable';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { BidiText } from '@/ui/kit/text/bidiText';
import { toPercent } from '@/ui/kit/text/numberModel';
import { Text } from '@/ui/kit/text/text';
import { useIsCramped } from '@/ui/kit/text/textScale';
import { NUTRIENT_MARK } from '@/ui/meal/nutrientMark';
import { useSceneMotion } from '@/ui/scene/sceneMotion';

/**
 * Both the length of the first row and the point where the second begins. The second row isn't cut
 * any further: 6 nutrients give 3 and 3, but 7 would give 3 and 4.
 */
const COLUMNS = 3;
/** Where a long figure goes on in the next line. */
const MAY_BREAK = '\u200b';

interface NutrientGridProps {
  /** The main ones first. */
  nutrients: readonly MacroRow[];
  /**
   * Null, or an empty text, leaves only the fold button under the tiles.
   */
  coaching: string | null;
}

/** What a day has of each nutrient, beside its target. */
export function NutrientGrid({ nutrients, coaching }: NutrientGridProps) {
  const { glide, wordsIn, out } = useSceneMotion();
  // Kept in the component alone, so the grid is unfolded again after a remount.
  const [unfolded, setUnfolded] = useState(true);
  const rows = [nutrients.slice(0, COLUMNS), ...(unfolded ? [nutrients.slice(COLUMNS)] : [])];
  // A row's key is the id of its first nutrient, so the first row stays mounted when the second
  // comes or goes, and only the second plays `entering` or `exiting`. What stays slides to its new
  // place through `layout`. A change in the order of the nutrients changes these keys too.
  return (
    <View className="gap-2.5">
      {rows.map((row) => (
        <AnimatedView
          key={row[0]?.id}
          layout={glide}
          entering={wordsIn}
          exiting={out}
          className="flex-row gap-2.5"
        >
          {row.map((nutrient) => (
            <NutrientTile key={nutrient.id} nutrient={nutrient} />
          ))}
        </AnimatedView>
      ))}
      <AnimatedView layout={glide} className="items-center">
        {coaching && <Text className="self-start text-muted-foreground text-sm">{coaching}</Text>}
        <Pressable
          testID="nutrition-nutrients-fold"
          role="button"
          aria-expanded={unfolded}
          aria-label={t(
            unfolded ? 'app:nutrition.scene.fewerNutrients' : 'app:nutrition.scene.moreNutrientsA11y',
          )}
          className="min-h-11 justify-center px-4 active:opacity-60"
          onPress={() => setUnfolded(!unfolded)}
        >
          <Text className="text-muted-foreground text-sm">
            {t(unfolded ? 'app:nutrition.scene.fewerNutrients' : 'app:nutrition.scene.moreNutrients')}
          </Text>
        </Pressable>
      </AnimatedView>
    </View>
  );
}

/** Too much fat is told more softly than too much of the others. */
const OVER = {
  fat: { text: 'text-status-warning-foreground', bar: 'bg-status-warning-foreground/60' },
  other: { text: 'text-over-target', bar: 'bg-over-target' },
};

/**
 * One nutrient: icon and label, figure, and a bar when there is a target. With `known` false the
 * value is shown as plain muted text, without unit, target or bar.
 */
function NutrientTile({ nutrient }: { nutrient: MacroRow }) {
  const { id, label, value, target, ratio, over, hasTarget, known, spoken } = nutrient;
  const { tone, glyph } = NUTRIENT_MARK[id];
  // Picks the colours only. The figure takes its colour when `macroIsOverTarget` agrees, while the
  // bar's colour is on the `over` part, whose width follows from `over` itself.
  const look = id === 'fat' ? OVER.fat : OVER.other;
  const isCramped = useIsCramped();
  // When space is cramped the icon stands above the label instead of beside it. The unit goes with
  // the label, which leaves the line below to the figures. The target loses its spaces and gets a
  // zero-width space after its first slash: value "92" with target " / 150" reads "92/150", and
  // can wrap only after the slash. A missing target leaves the value alone. The parts `ratio` and
  // `over` lie one after the other in the same track.
  return (
    <View
      {...READ_AS_ONE}
      aria-label={spoken}
      testID={`nutrient-${id}`}
      className="min-w-0 flex-1 gap-1 rounded-2xl bg-muted px-2 py-2.5"
    >
      <View className={cn('gap-x-1', !isCramped && 'flex-row items-center')}>
        <Icon as={glyph} size={16} className={tone} />
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          minimumFontScale={0.7}
          className="min-w-0 shrink text-2xs text-muted-foreground"
        >
          {known ? `${label} ${nutrientCellUnitWord(id)}` : label}
        </Text>
      </View>
      {known ? (
        <BidiText
          numberOfLines={2}
          adjustsFontSizeToFit
          minimumFontScale={0.8}
          className={cn('font-sans-semibold text-base', macroIsOverTarget(ratio, over) && look.text)}
        >
          {value + (target ?? '').replace(/\s/g, '').replace('/', `/${MAY_BREAK}`)}
        </BidiText>
      ) : (
        <Text className="text-muted-foreground text-sm">{value}</Text>
      )}
      {known && hasTarget && (
        <View className="h-1 flex-row overflow-hidden rounded-full bg-foreground/10">
          <View className="bg-foreground/70" style={{ width: `${toPercent(ratio)}%` }} />
          <View className={look.bar} style={{ width: `${toPercent(over)}%` }} />
        </View>
      )}
    </View>
  );
}
