/*
 * Draws the members of a station as a tinted box with a head and one row per member. It keeps no
 * state: the caller says which row is lit and hears of presses, and a row's content comes either
 * from the caller's `half` or from the default Half.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { FOCUS_PAIR_COPY } from '@/domain/words/focusCopy';
import { pairGroups } from '@/domain/workout/focus/pairTitle';
import type { FocusMember, FocusStation } from '@/domain/workout/focus/station';
import { cn } from '@/ui/kit/classList';
import { PressRow } from '@/ui/kit/press/pressRow';
import { NumericText } from '@/ui/kit/text/bidiText';
import { Text } from '@/ui/kit/text/text';

interface FocusPairBoxProps {
  station: FocusStation;
  /** At the end of the head. */
  end?: ReactNode;
  /** The half that is chosen, if the box lets choose. */
  lit?: number;
  /**
   * Without it the rows get no press handler, label or checked state, so the box only displays.
   */
  onSelect?: (member: number) => void;
  /**
   * Asked for a member only when `half` is absent, since Half is what prints the result.
   */
  figuresOf?: (member: FocusMember) => string | null;
  /** In place of the halves' own content. */
  half?: (member: FocusMember, index: number) => ReactNode;
  testID?: string;
}

/** Two exercises that alternate, held together. */
export const FocusPairBox = ({
  station: { members },
  end,
  lit,
  onSelect,
  figuresOf,
  half,
  testID,
}: FocusPairBoxProps) => (
  <View testID={testID} className="gap-2 rounded-2xl border border-brand/25 bg-brand/10 p-2.5">
    {/* On a narrow phone the muscles leave no room for what stands at the end. */}
    <View className="flex-row flex-wrap items-center gap-x-2 gap-y-1">
      <View className="rounded-full bg-brand px-2.5 py-0.5">
        <Text className="font-sans-bold text-2xs text-brand-foreground">{FOCUS_PAIR_COPY.word}</Text>
      </View>
      <Text numberOfLines={1} className="shrink grow font-sans-bold text-sm">
        {pairGroups(members) ?? ''}
      </Text>
      {end}
    </View>
    {members.map((member, index) => (
      <PressRow
        key={member.exerciseId}
        onPress={onSelect && (() => onSelect(index))}
        accessibilityLabel={onSelect && `${FOCUS_PAIR_COPY.letters[index]} ${member.name}`}
        accessibilityState={onSelect && { checked: index === lit }}
        className={cn(
          'min-h-14 flex-row items-center gap-3 rounded-card px-3 py-1.5',
          index === lit ? 'bg-foreground/10' : 'bg-foreground/5',
        )}
      >
        {half ? (
          half(member, index)
        ) : (
          <Half member={member} index={index} lit={index === lit} figures={figuresOf?.(member)} />
        )}
      </PressRow>
    ))}
  </View>
);

interface HalfProps {
  member: FocusMember;
  index: number;
  /**
   * False for both halves when the box is given no `lit`, as no index equals undefined.
   */
  lit: boolean;
  /**
   * Null and undefined both leave the end of the row empty: null when a member has nothing to
   * show, undefined when the box got no `figuresOf`.
   */
  figures: string | null | undefined;
}

/**
 * The middle column takes the width that the letter and the figures leave. A long name wraps
 * there, while the muscle is cut to one line.
 */
const Half = ({ member: { name, muscle }, index, lit, figures }: HalfProps) => (
  <>
    <View className={cn('size-7 items-center justify-center rounded-full', lit ? 'bg-brand' : 'bg-muted')}>
      <Text className={cn('font-sans-bold text-sm', lit ? 'text-brand-foreground' : 'text-muted-foreground')}>
        {FOCUS_PAIR_COPY.letters[index]}
      </Text>
    </View>
    <View className="min-w-0 flex-1">
      <Text className={cn('font-sans-semibold', !lit && 'text-muted-foreground')}>{name}</Text>
      {muscle && (
        <Text numberOfLines={1} className="text-muted-foreground text-xs">
          {muscle}
        </Text>
      )}
    </View>
    {figures && <NumericText className="font-sans-bold">{figures}</NumericText>}
  </>
);
