/*
 * One pressable cell for an award, used where several stand side by side. The coin takes its
 * number from the award's threshold and its tone from the family, and counts as earned as soon as
 * there is a date. The name below is shortened and held to two lines, while the spoken label on
 * the cell itself tells of the award as a whole.
 */
import { View } from 'react-native';
import type { JourneyAward } from '@/contracts/journey/journey';
import { awardShortName, awardSpoken } from '@/domain/journey/awardWords';
import { cn } from '@/ui/kit/classList';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';
import { AwardOrb } from './awardOrb';

interface AwardGemCellProps {
  award: JourneyAward;
  /** Its width. */
  className?: string;
  /**
   * The cell doesn't pass the award along, so the caller has to bind it.
   */
  onPress: () => void;
}

/** An award in a row or a grid: its coin, with a short name under it. */
export const AwardGemCell = ({ award, className, onPress }: AwardGemCellProps) => (
  <Pressable
    role="button"
    aria-label={awardSpoken(award)}
    testID={`award-${award.key}`}
    onPress={onPress}
    className={cn('active:opacity-60', className)}
  >
    <View className="items-center gap-award-gem">
      <AwardOrb value={award.threshold} tone={award.family} earned={award.earnedAt !== null} />
      <Text
        numberOfLines={2}
        className="mt-award-name w-full text-center font-sans-medium text-award-label text-muted-foreground"
      >
        {awardShortName(award.key)}
      </Text>
    </View>
  </Pressable>
);
