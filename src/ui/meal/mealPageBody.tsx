/*
 * Stacks the parts of a meal page with an even gap and puts a title over its items; a part that is
 * left out takes up neither room nor gap.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { t } from '@/session/i18n/t';
import { Text } from '@/ui/kit/text/text';
import { mealTitleMaxFontScale } from './mealPage';

interface MealPageBodyProps {
  lead?: ReactNode;
  values?: ReactNode;
  items?: ReactNode;
  confidence?: ReactNode;
}

/** The parts of every meal page, always in this order. */
export const MealPageBody = ({ lead, values, items, confidence }: MealPageBodyProps) => (
  <View className="gap-5">
    {lead}
    {values}
    {items}
    {confidence}
  </View>
);

/**
 * The title is drawn even without children, so an empty list has to be left out by the caller.
 */
export const MealPageItems = ({ children }: { children: ReactNode }) => (
  <View className="gap-2.5">
    <Text className="font-sans-bold text-label" maxFontSizeMultiplier={mealTitleMaxFontScale('label')}>
      {t('app:loggedMeal.itemsTitle')}
    </Text>
    {children}
  </View>
);
