import { View } from 'react-native';
import type { MacroFigure } from '@/domain/meals/day/mealFigures';
import { Icon } from '@/ui/kit/icon';
import { NumericText } from '@/ui/kit/text/bidiText';
import { NUTRIENT_MARK } from '@/ui/meal/nutrientMark';

/** The macros of a meal, each by its mark. */
export const MacroFiguresLine = ({ figures }: { figures: readonly MacroFigure[] }) => (
  <View className="flex-row flex-wrap items-center gap-x-2">
    {figures.map(({ id, amount }) => (
      <View key={id} className="flex-row items-center gap-0.75">
        <Icon as={NUTRIENT_MARK[id].glyph} size={12} className={NUTRIENT_MARK[id].tone} />
        <NumericText className="text-2xs text-muted-foreground">{String(amount)}</NumericText>
      </View>
    ))}
  </View>
);
