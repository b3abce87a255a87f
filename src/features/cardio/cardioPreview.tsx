/*
 * Shows one cardio option as a dial beside the details of one segment, with a radio row for each
 * segment below. The pressed row's index is the only state; it is clamped to the option's
 * segments, and the dial, the heading and the checked row all follow that clamped value. The
 * minutes formatter is exported because the sheet around the preview words its totals with it too.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { CardioOption } from '@/contracts/training/cardio';
import { minutesShortLabel } from '@/domain/words/durations';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { t } from '@/session/i18n/t';
import { cn } from '@/ui/kit/classList';
import { Pressable } from '@/ui/kit/press/pressable';
import { READ_OUT } from '@/ui/kit/readOut';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';
import { TONES } from '@/ui/scene/tones';
import { CardioDial } from './cardioDial';

/**
 * The label helper is given seconds, so 5 minutes go in as 300.
 */
export const minutesOf = (minutes: number): string => minutesShortLabel(minutes * 60);

/**
 * The first place is tested before the last, so a lone segment counts as preparation. Of three
 * segments, index 0 is preparation, 1 the main part and 2 the finish.
 */
function phaseOf(index: number, count: number): string {
  if (index === 0) return t('app:workout.preparationTitle');
  return index === count - 1 ? SESSION_COPY.finishShort : t('pages:workouts.lobby.cardioMain');
}

/** The parts of a cardio workout, one by one. */
export function LobbyCardioPreview({ option }: { option: CardioOption }) {
  const { segments } = option;
  const [chosen, choose] = useState(0);
  // A choice made earlier may lie past the end of a shorter option: index 4 of 3 segments becomes
  // 2. With no segments this gives -1, which finds nothing and leads to the empty return below.
  const selected = Math.min(chosen, segments.length - 1);
  const segment = segments[selected];
  const { tint, ring } = TONES.walk;
  // This return has to stay below useState, since hooks must run in the same order on each render.
  if (!segment) return null;
  return (
    <View className={cn('gap-4 rounded-card p-4', tint)}>
      <View className="flex-row items-center gap-4">
        <CardioDial option={option} selected={selected} />
        <View {...READ_OUT} className="min-w-0 flex-1 gap-0.5">
          <NumericText className="text-foreground/70 text-sm">
            {t('pages:workouts.lobby.cardioSegmentPosition', {
              phase: phaseOf(selected, segments.length),
              current: selected + 1,
              total: segments.length,
            })}
          </NumericText>
          <Text className="font-sans-bold text-lg">{segment.nameHe}</Text>
          <Text className="font-sans-semibold text-sm">{minutesOf(segment.minutes)}</Text>
        </View>
      </View>
      <View className="gap-1.5">
        {segments.map(({ exerciseId, nameHe, minutes }, index) => {
          const phase = phaseOf(index, segments.length);
          // Only the first and last rows print their phase; the rows between show the bare name,
          // though their spoken label still has the phase.
          const isEdge = index === 0 || index === segments.length - 1;
          return (
            <Pressable
              // A workout may come back to an exercise.
              key={`${exerciseId}-${index.toString()}`}
              testID={`lobby-cardio-segment-${index}`}
              role="radio"
              aria-checked={index === selected}
              aria-label={[phase, nameHe, minutesOf(minutes)].join(', ')}
              className={cn(
                'min-h-11 flex-row items-center gap-3 rounded-xl border-2 px-3 active:opacity-80',
                index === selected ? ring : 'border-transparent',
              )}
              onPress={() => choose(index)}
            >
              <Text className="min-w-0 flex-1 text-sm">{isEdge ? `${phase} · ${nameHe}` : nameHe}</Text>
              <Text className="font-sans-semibold text-sm">{minutesOf(minutes)}</Text>
            </Pressable>
          );
        })}
      </View>
    </View>
  );
}
