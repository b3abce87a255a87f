/*
 * Draws one bar for each muscle family, scaled to the largest count in the list and not to a fixed
 * goal.
 */
import { View } from 'react-native';
import type { FamilyCount } from '@/domain/program/import/setCounts';
import { fmt } from '@/session/format';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { Bar } from './bar';

/** The sets of each muscle family, beside those of the one with the most. */
export function MuscleBars({ counts }: { counts: readonly FamilyCount[] }) {
  // The floor of 1 avoids dividing zero by zero when all counts are zero. Counts of 12 and 6 give
  // shares of 1 and 0.5.
  const most = Math.max(1, ...counts.map(({ sets }) => sets));
  return counts.map(({ family, label, sets }) => (
    <View key={family} className="flex-row items-center gap-3">
      <Text numberOfLines={1} className="w-20 shrink-0 text-muted-foreground text-sm">
        {label}
      </Text>
      <Bar share={sets / most} />
      <BidiText className="w-7 shrink-0 text-end font-sans-bold text-sm">{fmt(sets)}</BidiText>
    </View>
  ));
}
