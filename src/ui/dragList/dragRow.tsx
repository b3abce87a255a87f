/*
 * Makes a row draggable by a long press and moves it aside when another row is dragged past. The
 * rows of a list share one Drag: the lifted row's gesture writes to it on the UI thread, and the
 * styles of all rows follow it. A drag runs from lift through updates to a spring into the landing
 * place, and only then is the drop told on the JS thread. The row never clears the shared state
 * itself: the list has to reset it after a drop, or no row could be lifted again. Beside the drag,
 * single moves are offered to screen readers and the keyboard.
 */
import { createContext, type ReactNode, use, useEffect, useRef } from 'react';
import {
  type LayoutChangeEvent,
  Platform,
  type ScrollViewInstance,
  View,
  type ViewInstance,
  type ViewProps,
} from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import {
  type AnimatedRef,
  clamp,
  measure,
  type SharedValue,
  useAnimatedRef,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { PRESS_SPRING, SNAP_SPRING } from '@/ui/kit/motion';
import { impactMedium, selectionTick } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';
import {
  type DragRoom,
  dragBounds,
  dragLanding,
  dragReachable,
  dragRoom,
  dragTarget,
  type RowHeights,
} from './dragMaths';

export const ROW_GAP = 8;
/** How long a finger rests on a row before it lifts: a tap is shorter. */
export const LIFT_HOLD_MS = 300;
/** How far a control in a row's corner may stick out of it. */
export const ROW_OVERHANG = 8;

/** The drag of a list, on the UI thread. Places are -1 while no row is lifted. */
export interface Drag {
  /**
   * Index of the lifted row. It stays set while the row settles, and so also locks out a second
   * lift.
   */
  active: SharedValue<number>;
  /** Where the lifted row would land. */
  target: SharedValue<number>;
  /**
   * Distance from the row's own place, not from the top of the list.
   */
  offset: SharedValue<number>;
  /**
   * By index, each filled in by the row that stands there.
   */
  heights: SharedValue<RowHeights>;
  /** It was let go, and isn't drawn in its new place yet. */
  settling: SharedValue<boolean>;
}

type RowMoves = Pick<ViewProps, 'accessibilityActions' | 'onAccessibilityAction'>;

const RowMovesContext = createContext<RowMoves>({});

/** For the element of a row that a screen reader stops at: it moves the row without a drag. */
export const useRowMoves = (): RowMoves => use(RowMovesContext);

interface DragRowProps {
  drag: Drag;
  index: number;
  count: number;
  editing: boolean;
  bleed: number;
  radius: number;
  viewport?: AnimatedRef<ScrollViewInstance>;
  onLift: () => void;
  /**
   * Also called with both places equal, since the list has to end that drag too.
   */
  onDrop: (from: number, to: number) => void;
  onMove: (from: number, to: number) => void;
  children: ReactNode;
}

export function DragRow({
  drag: { active, target, offset, heights, settling },
  index,
  count,
  editing,
  bleed,
  radius,
  viewport,
  onLift,
  onDrop,
  onMove,
  children,
}: DragRowProps) {
  const row = useAnimatedRef<ViewInstance>();
  // Taken once at the lift. Null without a viewport or a measurement: then only the ends of the
  // list bound the drag.
  const room = useSharedValue<DragRoom | null>(null);

  // Kept so that it can be stored under a new index without waiting for another layout.
  const height = useRef(0);
  const keepHeight = () => {
    const own = height.current;
    // Changes the shared array in place; false keeps this from waking whatever depends on it. The
    // gesture reads the heights afresh at each update.
    heights.modify((all) => {
      'worklet';
      const next = all as (number | undefined)[];
      next[index] = own;
      return all;
    }, false);
  };
  // A row that only changes its place isn't laid out anew everywhere.
  // biome-ignore lint/correctness/useExhaustiveDependencies: for each place.
  useEffect(keepHeight, [index]);

  const lifted = () => {
    impactMedium();
    onLift();
  };
  const gesture = usePanGesture({
    testID: 'drag-row',
    activateAfterLongPress: LIFT_HOLD_MS,
    maxPointers: 1,
    onActivate: () => {
      'worklet';
      // Another row may be lifted or still settling: a second one would overwrite its state.
      if (active.get() !== -1) return;
      const own = measure(row);
      const view = viewport ? measure(viewport) : null;
      // Room in the viewport, less the overhang at the top. With a view from 100 to 700 and a row
      // of 60 at 300, it is 192 above and 340 below.
      room.set(
        own && view
          ? {
              above: own.pageY - view.pageY - ROW_OVERHANG,
              below: view.pageY + view.height - own.pageY - own.height,
            }
          : null,
      );
      offset.set(0);
      target.set(index);
      active.set(index);
      scheduleOnRN(lifted);
    },
    onUpdate: ({ translationY }) => {
      'worklet';
      // A gesture that was refused at its start still sends updates, and a settling row's offset
      // belongs to its spring.
      if (active.get() !== index || settling.get()) return;
      const all = heights.get();
      const bounds = dragBounds(all, index, count, ROW_GAP, room.get());
      offset.set(clamp(translationY, bounds.min, bounds.max));
      // The target follows from the clamped offset, then steps back to a place that fits the
      // bounds. With a neighbour of 80, an offset of 50 passes half of 88 and wants place 1; if
      // the view ends there, landing at 88 is out of bounds and the row keeps place 0.
      const wanted = dragTarget(all, index, offset.get(), count, ROW_GAP);
      const next = dragReachable(all, index, wanted, ROW_GAP, bounds);
      if (next === target.get()) return;
      target.set(next);
      scheduleOnRN(selectionTick);
    },
    // Also when the system takes the touch away: the row stays where it has been brought.
    onDeactivate: () => {
      'worklet';
      if (active.get() !== index || settling.get()) return;
      const to = target.get();
      // From here on updates are ignored, so that none can cut off the spring.
      settling.set(true);
      // The spring ends exactly where the row will be drawn: from place 0 past rows of 80 and 60
      // that is 88 + 68 = 156. The drop is told whether or not the spring came to its end, as the
      // list waits for it.
      offset.set(
        withSpring(dragLanding(heights.get(), index, to, ROW_GAP), SNAP_SPRING, () => {
          'worklet';
          scheduleOnRN(onDrop, index, to);
        }),
      );
    },
  });

  const lift = useDerivedValue(() => withSpring(active.get() === index ? 1 : 0, PRESS_SPRING));
  // How far this row makes way for the lifted one. With row 0 of 60 dragged to place 2, rows 1 and
  // 2 go up by 68; with row 3 dragged to place 1, rows 1 and 2 go down by its height and the gap.
  const way = useDerivedValue(() => {
    const from = active.get();
    const to = target.get();
    // Without a spring: after a drop the new order puts the row where it had moved to, and an
    // animation back would show as a jump.
    if (from === -1) return 0;
    const isPassed = from < index ? index <= to : index >= to && index < from;
    const step = from < index ? -1 : 1;
    return withSpring(isPassed ? step * dragRoom(heights.get(), from, ROW_GAP) : 0, SNAP_SPRING);
  });
  // The row stays on top until its lift has sprung back to 0, not just until it is let go.
  const place = useAnimatedStyle(() => ({
    zIndex: lift.get() > 0 ? 1 : 0,
    marginHorizontal: -bleed * lift.get(),
    transform: [{ translateY: active.get() === index ? offset.get() : way.get() }],
  }));
  const ground = useAnimatedStyle(() => ({ opacity: lift.get() }));

  return (
    <GestureDetector gesture={gesture}>
      <AnimatedView
        ref={row}
        // The gesture would keep browsers from scrolling.
        className="web:touch-pan-y!"
        style={place}
        onLayout={({ nativeEvent }: LayoutChangeEvent) => {
          height.current = nativeEvent.layout.height;
          keepHeight();
        }}
      >
        <AnimatedView
          {...DECORATIVE}
          className="pointer-events-none absolute inset-0 border border-input-strong bg-card shadow-floating-pill"
          style={[{ borderRadius: radius }, ground]}
        />
        <RowMovesContext
          value={editing ? rowActions(movesOf(index, count), (to) => onMove(index, to)) : NO_MOVES}
        >
          {children}
        </RowMovesContext>
        {editing && Platform.OS === 'web' && (
          <MoveButtons moves={movesOf(index, count)} onMove={(to) => onMove(index, to)} />
        )}
      </AnimatedView>
    </GestureDetector>
  );
}

/**
 * One object for all renders, so that readers of the context aren't drawn again for it.
 */
const NO_MOVES: RowMoves = {};

/**
 * Places outside the list are left out: of three rows the first can only go down to 1, and a lone
 * row has no moves.
 */
const movesOf = (index: number, count: number) =>
  [
    { name: 'moveUp', label: t('training:session.focus.moveUp'), to: index - 1 },
    { name: 'moveDown', label: t('training:session.focus.moveDown'), to: index + 1 },
  ].filter(({ to }) => to >= 0 && to < count);

interface MovesProps {
  moves: ReturnType<typeof movesOf>;
  onMove: (to: number) => void;
}

function rowActions(moves: MovesProps['moves'], onMove: MovesProps['onMove']): RowMoves {
  return {
    accessibilityActions: moves.map(({ name, label }) => ({ name, label })),
    onAccessibilityAction({ nativeEvent }) {
      const move = moves.find(({ name }) => name === nativeEvent.actionName);
      if (move) onMove(move.to);
    },
  };
}

/** Browsers know no such actions. These come into sight for whoever reaches them by the keyboard. */
const MoveButtons = ({ moves, onMove }: MovesProps) => (
  <View className="pointer-events-none absolute inset-0 flex-row items-center justify-center gap-2">
    {moves.map(({ name, label, to }) => (
      <Pressable
        key={name}
        role="button"
        aria-label={label}
        className="rounded-full bg-foreground px-4 py-2 opacity-0 focus:opacity-100"
        onPress={() => onMove(to)}
      >
        <Text className="text-background text-sm">{label}</Text>
      </Pressable>
    ))}
  </View>
);
