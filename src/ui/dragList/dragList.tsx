import { type ReactNode, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { Platform, type ScrollViewInstance, View, type ViewInstance } from 'react-native';
import { type AnimatedRef, useSharedValue } from 'react-native-reanimated';
import { SHEET_INSET } from '@/ui/kit/sheets/sheetMetrics';
import { scales } from '@/ui/kit/theme/tokens';
import type { RowHeights } from './dragMaths';
import { type Drag, DragRow, ROW_OVERHANG } from './dragRow';

interface DragItem {
  /** Unique in the list, and the row's own wherever it goes. */
  key: string;
  row: ReactNode;
  /** Of the corners of this row. */
  radius?: number;
}

interface DragListProps {
  items: readonly DragItem[];
  /** The list is being put in order: screen readers can move its rows. */
  editing: boolean;
  /** A row was lifted outside of that. */
  onBeginEditing?: () => void;
  /** The list has to be in its new order at once; it may be put back later. */
  onMove: (from: number, to: number) => void;
  /** While a row is lifted nothing around it may scroll or close. */
  onDragChange: (dragging: boolean) => void;
  /** How far a lifted row widens on each side. */
  bleed?: number;
  radius?: number;
  /** What the list scrolls in: a lifted row stays in its sight. */
  viewport?: AnimatedRef<ScrollViewInstance>;
  testID?: string;
}

const IN_A_SHEET = SHEET_INSET - ROW_OVERHANG;

/** Rows that can be held and dragged to another place. */
export function DragList({
  items,
  editing,
  onBeginEditing,
  onMove,
  onDragChange,
  bleed = IN_A_SHEET,
  radius = scales['radius-2xl'],
  viewport,
  testID,
}: DragListProps) {
  const list = useRef<ViewInstance>(null);
  const drag: Drag = {
    active: useSharedValue(-1),
    target: useSharedValue(-1),
    offset: useSharedValue(0),
    heights: useSharedValue<RowHeights>([]),
    settling: useSharedValue(false),
  };
  const { active, target, offset, settling } = drag;
  const [drops, setDrops] = useState(0);

  const lifted = useRef<{ key: string; index: number } | null>(null);

  const lift = (key: string, index: number) => {
    lifted.current = { key, index };
    if (!editing) onBeginEditing?.();
    onDragChange(true);
  };
  const drop = (from: number, to: number) => {
    if (lifted.current === null) return;
    lifted.current = null;
    onDragChange(false);
    if (from !== to) onMove(from, to);
    setDrops((before) => before + 1);
  };
  // A row that goes while it is lifted, or has another place by then, is never let go.
  useLayoutEffect(() => {
    const row = lifted.current;
    if (row && items[row.index]?.key !== row.key) drop(row.index, row.index);
  });
  const leave = useEffectEvent(() => {
    if (lifted.current) onDragChange(false);
  });
  useEffect(() => () => leave(), []);
  // The rows stand where they were dragged to until they are drawn in their new order, so that none jumps.
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each drop.
  useLayoutEffect(() => {
    active.set(-1);
    target.set(-1);
    offset.set(0);
    settling.set(false);
  }, [drops]);
  useUnscrolledDrag(list, drag);

  return (
    <View ref={list} testID={testID} className="gap-2">
      {items.map(({ key, row, radius: own = radius }, index) => (
        <DragRow
          key={key}
          drag={drag}
          index={index}
          count={items.length}
          editing={editing}
          bleed={bleed}
          radius={own}
          viewport={viewport}
          onLift={() => lift(key, index)}
          onDrop={drop}
          onMove={onMove}
        >
          {row}
        </DragRow>
      ))}
    </View>
  );
}

/** Browsers scroll with any finger that moves, unless they are told not to at each move. */
function useUnscrolledDrag(list: { current: ViewInstance | null }, { active }: Drag): void {
  useEffect(() => {
    const element: unknown = list.current;
    if (Platform.OS !== 'web' || !(element instanceof HTMLElement)) return;
    const onMove = (event: TouchEvent) => {
      if (active.get() !== -1 && event.cancelable) event.preventDefault();
    };
    element.addEventListener('touchmove', onMove, { passive: false });
    return () => element.removeEventListener('touchmove', onMove);
  }, [list, active]);
}
