/*
 * Shows one personal record as a gradient card: the load before, an arrow, the new load, and the
 * gain between them. The gradient fills the card absolutely and comes first, so the rest is
 * painted over it, and the card's hidden overflow cuts the large trophy that hangs over its
 * corner. Both loads go through the same small component, which dims the older one.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { ArrowLeftIcon } from 'phosphor-react-native/src/icons/ArrowLeft';
import { TrophyIcon } from 'phosphor-react-native/src/icons/Trophy';
import { StyleSheet, View } from 'react-native';
import type { WorkoutPersonalRecord } from '@/contracts/workoutSession/records';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { kg } from '@/session/format';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { BidiText } from '@/ui/kit/text/bidiText';
import { Text, TextClassContext } from '@/ui/kit/text/text';
import { useBrandGradient } from '@/ui/kit/theme/useColors';

/**
 * Corners as fractions of the gradient's box, so the colours run diagonally whatever size the card
 * takes.
 */
const TOP_LEFT = { x: 0, y: 0 };
const BOTTOM_RIGHT = { x: 1, y: 1 };

/** What got better in a workout: the heaviest load so far, beside the one before. */
export function RecordCard({ record }: { record: WorkoutPersonalRecord }) {
  // The gain is subtracted from the raw numbers and formatted afterwards: 60 before and 62.5 now
  // hand 2.5 to kg. The left arrow points from the old load to the new one because the row runs
  // from right to left in Hebrew.
  const { exerciseName, previousLoadKg, loadKg } = record;
  return (
    <View className="gap-3 overflow-hidden rounded-card p-5" testID="record-card">
      <LinearGradient
        colors={useBrandGradient('umo-green')}
        start={TOP_LEFT}
        end={BOTTOM_RIGHT}
        style={StyleSheet.absoluteFill}
      />
      <TextClassContext value="text-brand-gradient-foreground">
        <View {...DECORATIVE} className="pointer-events-none absolute -end-6 -bottom-8 opacity-10">
          <Icon as={TrophyIcon} size={150} weight="fill" />
        </View>
        <View className="flex-row items-center gap-2">
          <Icon as={TrophyIcon} size={20} weight="fill" />
          <Text role="heading" aria-level={2} className="font-sans-bold text-lg">
            {SESSION_COPY.recordTitle}
          </Text>
        </View>
        <Text numberOfLines={1} className="opacity-90">
          {exerciseName}
        </Text>
        <View className="flex-row items-center">
          <RecordLoad load={previousLoadKg} faded />
          <Icon as={ArrowLeftIcon} size={22} weight="bold" />
          <RecordLoad load={loadKg} />
        </View>
        <Text className="text-center text-sm">
          {t('training:session.recordGain', { gain: kg(loadKg - previousLoadKg) })}
        </Text>
      </TextClassContext>
    </View>
  );
}

/**
 * Both loads take an equal share of the row, which keeps the arrow in the middle however many
 * digits either has.
 */
const RecordLoad = ({ load, faded = false }: { load: number; faded?: boolean }) => (
  <View className={cn('min-w-0 flex-1 flex-row items-baseline justify-center gap-1', faded && 'opacity-60')}>
    <BidiText className="font-sans-bold text-3xl">{kg(load)}</BidiText>
    <Text className="font-sans-bold text-sm">{SESSION_COPY.recordUnit}</Text>
  </View>
);
