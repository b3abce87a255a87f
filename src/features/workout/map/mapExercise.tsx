/*
 * Draws one exercise as a thumbnail with a corner badge, its name and one or two small lines
 * below. With `live` given, a strip of set marks appears and the progress text is dropped from the
 * last line; otherwise muscle and progress share that line.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { View } from 'react-native';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import type { FocusMember } from '@/domain/workout/focus/station';
import { ExerciseThumb } from '@/features/exercises/cards/exerciseThumb';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

interface MapExerciseProps {
  member: FocusMember;
  /** The exercise's number, or its letter in a superset. */
  badge: string;
  /**
   * Puts a tick in place of the badge text and mutes the name.
   */
  finished?: boolean;
  /** The trainee stands here. */
  loud: boolean;
  progress?: string;
  /** Shown in place of the progress: which set is up. */
  live?: { done: number; total: number } | null;
}

/** An exercise of the workout, with its picture. */
export const MapExercise = ({ member, badge, finished = false, loud, progress, live }: MapExerciseProps) => {
  const { name, muscle, guide, rows } = member;
  // Missing parts are filtered out before joining, so no separator is left dangling. A muscle
  // "Back" with progress "2/4" gives "Back · 2/4", only "Back" while live, and with neither part
  // the line is empty and isn't drawn.
  const line = [muscle, live ? null : progress].filter(Boolean).join(' · ');
  // The badge text doesn't grow with the system's font size, as its circle is fixed. The name
  // gives up its second line while live, which leaves room for the strip.
  return (
    <View className="min-w-0 flex-1 flex-row items-center gap-3.5">
      <View>
        <ExerciseThumb media={guide.media} muscle={guide.primaryMuscles[0]} />
        <View
          className={cn(
            '-start-1.5 -top-1.5 absolute size-5.5 items-center justify-center rounded-full border-2 border-card',
            finished ? 'bg-brand' : 'bg-muted',
          )}
        >
          {finished ? (
            <Icon as={CheckIcon} size={11} weight="bold" className="text-brand-foreground" />
          ) : (
            <NumericText maxFontSizeMultiplier={1} className="font-sans-bold text-2xs">
              {badge}
            </NumericText>
          )}
        </View>
      </View>
      <View className="min-w-0 flex-1 gap-0.5">
        <Text
          numberOfLines={live ? 1 : 2}
          className={cn(
            'leading-5',
            loud ? 'font-sans-semibold' : 'font-sans-medium',
            finished && 'text-muted-foreground',
          )}
        >
          {name}
        </Text>
        {live && <LiveSets {...live} />}
        {line !== '' && (
          // Its end, which a narrow phone would cut, tells the sets. Cardio says before them how it is done.
          <NumericText
            numberOfLines={rows[0]?.cardio ? 2 : 1}
            adjustsFontSizeToFit
            minimumFontScale={0.8}
            className="text-muted-foreground text-xs"
          >
            {line}
          </NumericText>
        )}
      </View>
    </View>
  );
};

/**
 * With `done` 1 of 4, the text names set 2, the first mark is filled, the second is wide and the
 * last two are pale. With 4 of 4 there is no set 5: the text stays at 4 and every mark is filled.
 */
const LiveSets = ({ done, total }: { done: number; total: number }) => (
  <View className="flex-row items-center gap-2">
    <NumericText className="font-sans-semibold text-brand text-xs">
      {SESSION_COPY.setNowOf(Math.min(done + 1, total), total)}
    </NumericText>
    <View className="flex-row gap-1">
      {Array.from({ length: total }, (_, set) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: a set has no identity beyond its place.
          key={set}
          className={cn(
            'h-1 rounded-full',
            set === done ? 'w-4 bg-brand/45' : 'w-2',
            set < done && 'bg-brand',
            set > done && 'bg-foreground/15',
          )}
        />
      ))}
    </View>
  </View>
);
