/*
 * Shows the exercises of a workout as a row of tiles that scrolls sideways. Each tile is wrapped
 * in a door, which opens the movement guide if there is one and otherwise only gives the tile its
 * spoken label. The state of an item decides the look of the tile and the words of the label, so
 * both have to be changed together.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { CircleHalfIcon } from 'phosphor-react-native/src/icons/CircleHalf';
import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { ZoomIn } from 'react-native-reanimated';
import type { MovementGuide } from '@/domain/exercises/movementGuide';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { ExerciseThumb } from '@/features/exercises/cards/exerciseThumb';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Pressable } from '@/ui/kit/press/pressable';
import { pressDelay } from '@/ui/kit/press/pressDelay';
import { PRESS_ROW_DELAY_MS } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';
import type { LineupItem } from './lineup';

interface FinishWorkoutLineupProps {
  items: readonly LineupItem[];
  /**
   * Called with the guide itself, so it never runs for an item that has none.
   */
  onOpenMovement: (guide: MovementGuide) => void;
}

/** The exercises side by side, each with what became of it. */
export const FinishWorkoutLineup = ({ items, onOpenMovement }: FinishWorkoutLineupProps) => (
  <ScrollView
    horizontal
    testID="finish-workout-lineup"
    showsHorizontalScrollIndicator={false}
    className="-mx-5"
    contentContainerClassName="gap-2.5 px-5 pt-1"
  >
    {items.map((item, index) => (
      <TileDoor key={item.key} item={item} onOpen={onOpenMovement}>
        <Tile item={item} place={index} />
      </TileDoor>
    ))}
  </ScrollView>
);

interface TileDoorProps {
  item: LineupItem;
  onOpen: (guide: MovementGuide) => void;
  children: ReactNode;
}

/**
 * Both branches carry the same label. Without a guide the tile is a plain accessible view, so a
 * screen reader still reads it as one element but offers no press.
 */
function TileDoor({ item, onOpen, children }: TileDoorProps) {
  const { guide, key } = item;
  if (!guide) {
    return (
      <View accessible aria-label={labelOf(item)}>
        {children}
      </View>
    );
  }
  // The press is delayed by the same time as in a row, as the tiles, too, lie in something that
  // scrolls.
  return (
    <Pressable
      testID={`finish-workout-lineup-${key}`}
      role="button"
      aria-label={labelOf(item)}
      className="active:opacity-80"
      onPress={() => onOpen(guide)}
      {...pressDelay(PRESS_ROW_DELAY_MS)}
    >
      {children}
    </Pressable>
  );
}

/**
 * Says what the badge and the fading only show. A completed exercise is its name alone; a partial
 * one with 2 sets adds the words for 2 logged sets; what is left is told as not performed.
 */
function labelOf({ name, state, sets }: LineupItem): string {
  if (state === 'completed') return name;
  return `${name}, ${state === 'partial' ? SESSION_COPY.setsLogged(sets) : SESSION_COPY.summaryNotPerformed}`;
}

/**
 * An unattempted exercise is faded and has no badge. The others get a check when completed and a
 * half circle when partial. The badge lies beside the picture in a common box, so that it can
 * stick out over the corner.
 */
function Tile({ item: { name, state, media, guide }, place }: { item: LineupItem; place: number }) {
  // With reduced motion the badges are simply there. Otherwise they spring in one after the other:
  // the first tile waits 120 ms, the second 190 and the fourth 330.
  const still = useReducedMotionPref();
  return (
    <View className={cn('w-20 gap-1', state === 'unattempted' && 'opacity-40')}>
      <View>
        <ExerciseThumb media={media} muscle={guide?.primaryMuscles[0]} className="size-20 rounded-2xl" />
        {state !== 'unattempted' && (
          <AnimatedView
            entering={still ? undefined : ZoomIn.springify().delay(120 + 70 * place)}
            className={cn(
              'absolute -end-1 -bottom-1 size-6 items-center justify-center rounded-full border-2 border-card',
              state === 'completed' ? 'bg-brand' : 'bg-muted',
            )}
          >
            <Icon
              as={state === 'completed' ? CheckIcon : CircleHalfIcon}
              size={12}
              weight="bold"
              className={state === 'completed' ? 'text-brand-foreground' : undefined}
            />
          </AnimatedView>
        )}
      </View>
      <Text numberOfLines={2} className="text-center text-xs">
        {name}
      </Text>
    </View>
  );
}
