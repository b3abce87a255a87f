/*
 * Two ways to set how much of a food was eaten: a ruler with two buttons for grams or volume, and
 * a stepper for pieces. Neither keeps the amount; each reports a new one through its callback and
 * shows whatever the owner hands back. The ruler also reports whether it is moving, so that the
 * owner can wait for it to stop.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { FoodUnit } from '@/contracts/nutrition/readingItems';
import { amountIn, unitWord } from '@/domain/meals/words/nutrientWords';
import { formatNumber } from '@/session/format';
import { t } from '@/session/i18n/t';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { READ_OUT } from '@/ui/kit/readOut';
import { Stepper } from '@/ui/kit/stepper';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { piecesWord } from '../item/itemWords';
import { RulerPicker } from './rulerPicker';
import { nearestNotch, RULER_STEP, rulerEnd } from './rulerScale';

/**
 * How far one press of a button goes, in the item's own unit.
 */
const NUDGE = 10;

interface GramsRulerProps {
  /**
   * Needn't stand on a notch: at 123 the text says 123, while the ruler is set to 125.
   */
  grams: number;
  unit: FoodUnit;
  onGrams: (grams: number) => void;
  /** The ruler moves under the trainee's hand; what it says is no choice yet. */
  onMoving: (moving: boolean) => void;
}

/** An amount by weight or volume. */
export function MealItemGramsRuler({ grams, unit, onGrams, onMoving }: GramsRulerProps) {
  // A ruler that grew while it is used would run away.
  const [end] = useState(() => rulerEnd(grams));
  // The sum is brought to a notch within the ruler, so a press can move the amount by a little
  // more or less than 10: from 113, more leads to 123 and thus to 125.
  const nudge = (by: number) => onGrams(nearestNotch(grams + by, end));
  return (
    <View className="gap-3">
      <View {...READ_OUT} accessible className="flex-row items-baseline justify-center gap-1.5">
        <NumericText testID="meal-item-grams" className="font-sans-bold text-3xl">
          {formatNumber(Math.round(grams))}
        </NumericText>
        <Text className="text-muted-foreground">{unitWord(unit)}</Text>
      </View>
      <RulerPicker
        step={RULER_STEP}
        end={end}
        value={nearestNotch(grams, end)}
        onPass={(value) => {
          // Values passed on the way are handed on at once, so the figures follow the hand, but
          // marked as not final.
          onMoving(true);
          onGrams(value);
        }}
        onPick={(value) => {
          // The final value goes out before the movement is declared over; whoever waits for the
          // stop must find the amount already there.
          onGrams(value);
          onMoving(false);
        }}
      />
      {/* As on the ruler, less is at the left. */}
      <View {...LTR_ATTRIBUTE} className="flex-row justify-center gap-2" style={LTR_LAYOUT_STYLE}>
        <GlassPillButton
          testID="meal-item-less"
          tone="plain"
          label={t('app:loggedMeal.item.less', { unit: unitWord(unit) })}
          onPress={() => nudge(-NUDGE)}
        />
        <GlassPillButton
          testID="meal-item-more"
          tone="plain"
          label={t('app:loggedMeal.item.more', { unit: unitWord(unit) })}
          onPress={() => nudge(NUDGE)}
        />
      </View>
    </View>
  );
}

interface CountStepperProps {
  count: number;
  /**
   * The weight of all the pieces together. The line below the stepper divides it by the count, so
   * 160 for 4 pieces reads as 40 each; the divisor is at least 1, which rules out a division by
   * zero.
   */
  grams: number;
  max: number;
  unit: FoodUnit;
  onCount: (count: number) => void;
}

/** An amount in pieces. */
export const MealItemCountStepper = ({ count, grams, max, unit, onCount }: CountStepperProps) => (
  <View className="gap-2">
    <Stepper
      testID="meal-item-count"
      className="self-center"
      shape="round"
      size="compact"
      value={count}
      min={1}
      max={max}
      format={formatNumber}
      label={piecesWord(count)}
      spoken={piecesWord(count)}
      decrementAccessibilityLabel={t('app:loggedMeal.item.onePieceLess')}
      incrementAccessibilityLabel={t('app:loggedMeal.item.onePieceMore')}
      onValueChange={onCount}
    />
    <NumericText className="text-center text-muted-foreground text-xs">
      {t('app:loggedMeal.item.perPiece', { amount: amountIn(grams / Math.max(1, count), unit) })}
    </NumericText>
  </View>
);
