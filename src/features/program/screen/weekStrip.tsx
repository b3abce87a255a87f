/*
 * Draws the week as equally wide cells, each with a label over a thin bar. The cell's state picks
 * the colours of both from one table, while its accessibility label puts the same day into words
 * for a screen reader.
 */
import { View } from 'react-native';
import type { RhythmCell } from '@/domain/program/view/rhythm';
import { cn } from '@/ui/kit/classList';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { Text } from '@/ui/kit/text/text';

/**
 * Missed and skipped days share this look, so only the accessibility label can tell them apart.
 */
const LEFT_OUT = { label: 'text-muted-foreground line-through', bar: 'bg-foreground/20' };
/**
 * The bar is transparent instead of left out, so that it keeps its height and the cells stay
 * alike.
 */
const NOTHING_ASKED = { label: 'text-muted-foreground/70', bar: 'bg-transparent' };
/**
 * Typed over all states, so a new one doesn't compile until it has its colours here. Partial and
 * planned have the same bar and differ in the label.
 */
const TONES: Record<RhythmCell['state'], { label: string; bar: string }> = {
  done: { label: 'text-brand', bar: 'bg-brand' },
  partial: { label: 'text-brand', bar: 'bg-brand/30' },
  today: { label: 'text-foreground', bar: 'bg-foreground' },
  missed: LEFT_OUT,
  skipped: LEFT_OUT,
  planned: { label: 'text-muted-foreground', bar: 'bg-brand/30' },
  before: NOTHING_ASKED,
  rest: NOTHING_ASKED,
};

/** The week at a glance: which days train, and what is done. */
export const ProgramWeekStrip = ({ cells }: { cells: readonly RhythmCell[] }) => (
  <View role="list" className="flex-row gap-1.5" testID="program-week-strip">
    {cells.map(({ day, label, state, accessibilityLabel }) => (
      <View key={day} role="listitem" className="flex-1">
        <View {...READ_AS_ONE} aria-label={accessibilityLabel} className="gap-1.5">
          <Text numberOfLines={1} className={cn('text-center font-sans-bold text-xs', TONES[state].label)}>
            {label}
          </Text>
          <View className={cn('h-1 rounded-full', TONES[state].bar)} />
        </View>
      </View>
    ))}
  </View>
);
