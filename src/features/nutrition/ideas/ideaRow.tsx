/*
 * Shows one suggested dish as a card that unfolds to offer eating it or reading its recipe. The
 * card doesn't hold its own open state: a press reports to the parent, which decides which card is
 * open. Values, reasons and what would remain of the day are derived on each render from the dish
 * and the day passed in.
 */
import { View } from 'react-native';
import type { DailyLedger } from '@/contracts/nutrition/ledger';
import type { RecommendedRecipe } from '@/contracts/nutrition/mealDiscovery';
import { dishArtFor } from '@/domain/meals/day/dishArt';
import { nutritionLine, reasonsLine, remainingOf } from '@/domain/meals/recipes/mealIdeas';
import { fmt } from '@/session/format';
import { t } from '@/session/i18n/t';
import { Accordion } from '@/ui/chrome/accordion';
import { Button } from '@/ui/kit/press/button';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Pressable } from '@/ui/kit/press/pressable';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { DishThumb } from './dishThumb';

/** As many reasons as can be read in passing. */
const SHOWN_REASONS = 2;

interface IdeaRowProps {
  idea: RecommendedRecipe;
  open: boolean;
  /** The day that it would be eaten on. */
  day: DailyLedger | undefined;
  /**
   * Asks the parent to open this card. It can't be called while the card is open, since the press
   * area is then disabled.
   */
  onExpand: () => void;
  onEat: () => void;
  onRecipe: () => void;
}

/** A dish to eat next. Opened, it can be logged as eaten. */
export function IdeaRow({ idea, open, day, onExpand, onEat, onRecipe }: IdeaRowProps) {
  const { nameHe, nutrition, reasonCodes } = idea;
  // Protein still to go once this dish is eaten. Null hides the line, 0 says that the goal is
  // reached, and anything else is written as a figure, so 0 must not be treated like null.
  const { proteinG: after } = remainingOf(day, nutrition);
  const values = nutritionLine(nutrition);
  // The limit is handed over here, so the written and the spoken reasons are the same two at most.
  const reasons = reasonsLine(reasonCodes, SHOWN_REASONS);
  // The illustration note is there only when the dish has artwork. Empty parts are filtered out
  // below, and the rest are joined with full stops to be spoken as separate phrases.
  const spoken = [nameHe, dishArtFor(nameHe) && t('app:nutrition.illustration'), values, reasons];
  // An open card can't be closed by pressing it again; it closes when the parent opens another.
  // The two buttons lie outside the upper press area, so they still work while that is disabled.
  return (
    <View testID="meal-idea" className="rounded-first-day-card border border-border bg-card p-3">
      <Pressable
        role="button"
        aria-expanded={open}
        aria-label={spoken.filter(Boolean).join('. ')}
        disabled={open}
        className="flex-row items-center gap-3 active:opacity-70"
        onPress={onExpand}
      >
        <View className="min-w-0 flex-1 gap-0.5">
          <Text className="font-sans-bold text-base">{nameHe}</Text>
          <NumericText className="text-sm">{values}</NumericText>
          {open && after !== null && (
            <NumericText className="text-brand text-sm">
              {after === 0
                ? t('app:nutrition.ideas.afterDone')
                : t('app:nutrition.ideas.after', { protein: fmt(after) })}
            </NumericText>
          )}
          {reasons && (
            <Text numberOfLines={2} className="text-muted-foreground text-xs">
              {reasons}
            </Text>
          )}
        </View>
        <DishThumb {...idea} />
      </Pressable>
      <Accordion open={open}>
        <View className="gap-1 pt-3">
          <GlassPillButton
            variant="activity"
            tone="ink"
            testID="meal-idea-eat"
            label={t('app:mealDiscovery.recipe.eatThis')}
            onPress={onEat}
          />
          <Button variant="ghost" size="compact" onPress={onRecipe}>
            {t('app:mealDiscovery.recipe.steps')}
          </Button>
        </View>
      </Accordion>
    </View>
  );
}
