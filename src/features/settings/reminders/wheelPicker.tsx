import { LinearGradient } from 'expo-linear-gradient';
import { use, useEffect, useMemo, useRef } from 'react';
import { type KeyDownEvent, Platform, ScrollView, type ScrollViewInstance, View } from 'react-native';
import { GestureDetector, useNativeGesture } from 'react-native-gesture-handler';
import { useAnimatedRef } from 'react-native-reanimated';
import { withUniwind } from 'uniwind';
import { DECORATIVE } from '@/ui/kit/decorative';
import { selectionTick } from '@/ui/kit/press/haptics';
import { SheetBodyContext } from '@/ui/kit/sheets/sheetHeights';
import { TABULAR_FIGURES_STYLE } from '@/ui/kit/text/bidiText';
import { APP_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { toTransparent } from '@/ui/kit/theme/colorText';
import { useSemanticColor } from '@/ui/kit/theme/useColors';
import { useScrollSettled } from '@/ui/kit/useScrollSettled';
import { useOwnTouches } from './useOwnTouches';

const ROW = 36;
const VISIBLE_ROWS = 5;
/** Room above the first value and under the last, so that each can reach the band in the middle. */
const EDGE = ROW * Math.floor(VISIBLE_ROWS / 2);

// A browser snaps by style sheet, and doesn't tell when a finger begins to drag.
const IN_BROWSER = Platform.OS === 'web';
const SNAPPING = IN_BROWSER ? { flex: 1, scrollPaddingTop: EDGE } : undefined;
const KEYS: Record<string, number> = { ArrowDown: 1, ArrowUp: -1 };
const ACTIONS = [{ name: 'increment' }, { name: 'decrement' }];

const Gradient = withUniwind(LinearGradient);

interface WheelPickerProps {
  label: string;
  /** From the top down; no two are the same. */
  values: readonly string[];
  /** One that is not among them shows the first, until the wheel is turned. */
  value: string;
  /** Hears of each value that comes into the band, while the wheel still turns. */
  onChange: (value: string) => void;
  /** Otherwise it neither tells nor follows. */
  active?: boolean;
}

/** Short values on a wheel; the one in the band is chosen. */
export function WheelPicker({ label, values, value, onChange, active = true }: WheelPickerProps) {
  const last = values.length - 1;
  const selected = Math.max(0, values.indexOf(value));
  const scroll = useAnimatedRef<ScrollViewInstance>();
  const reported = useRef(selected);
  const isTurned = useRef(false);
  const isLaidOut = useRef(false);

  const moveTo = (index: number, animated: boolean) => {
    reported.current = index;
    // In a browser each step of the way would count as a turn.
    scroll.current?.scrollTo({ y: index * ROW, animated: animated && !IN_BROWSER });
  };
  const choose = (index: number) => {
    reported.current = index;
    selectionTick();
    onChange(values[index] ?? value);
  };
  const report = (offset: number) => {
    if (!active || !(isTurned.current || IN_BROWSER)) return;
    const index = Math.min(last, Math.max(0, Math.round(offset / ROW)));
    if (index === reported.current) return;
    isTurned.current = true;
    choose(index);
  };
  const step = (by: number) => {
    const index = reported.current + by;
    if (!active || index < 0 || index > last) return;
    moveTo(index, true);
    choose(index);
  };

  const rested = (offset: number) => {
    report(offset);
    isTurned.current = false;
  };
  const settled = useScrollSettled(scroll, rested, 'y');
  useOwnTouches(scroll);
  useEffect(() => {
    if (!active) isTurned.current = false;
    else if (!isTurned.current && selected !== reported.current) moveTo(selected, isLaidOut.current);
  });

  // The sheet around it moves only with fingers that aren't on the wheel.
  const sheet = use(SheetBodyContext)?.motion;
  const claimed = sheet?.claimed;
  useEffect(() => () => claimed?.set(false), [claimed]);
  const gesture = useNativeGesture({
    // A thumb soon leaves so small a thing: the wheel would stop between two rows.
    shouldCancelWhenOutside: false,
    simultaneousWith: sheet?.gesture,
    onBegin: () => {
      'worklet';
      claimed?.set(true);
    },
    onFinalize: () => {
      'worklet';
      claimed?.set(false);
    },
  });

  // One by one: a phone cuts an interval to whole pixels, and by the last rows it would be a few points off.
  const rests = useMemo(() => values.map((_, place) => place * ROW), [values]);
  const rows = useMemo(
    () =>
      values.map((one) => (
        <View key={one} className="items-center justify-center" style={{ height: ROW }}>
          <Text
            maxFontSizeMultiplier={APP_MAX_FONT_SCALE}
            className="font-sans-bold text-xl"
            style={TABULAR_FIGURES_STYLE}
          >
            {one}
          </Text>
        </View>
      )),
    [values],
  );

  return (
    <View
      accessible
      focusable
      role="slider"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={last}
      aria-valuenow={selected}
      aria-valuetext={value}
      accessibilityActions={ACTIONS}
      onAccessibilityAction={({ nativeEvent }) => step(nativeEvent.actionName === 'increment' ? 1 : -1)}
      onKeyDown={(event: KeyDownEvent) => {
        const by = KEYS[event.nativeEvent.key];
        if (!by) return;
        event.preventDefault();
        step(by);
      }}
      className="flex-1 overflow-hidden rounded-xl"
      style={{ height: VISIBLE_ROWS * ROW }}
    >
      <View
        className="pointer-events-none absolute inset-x-0 border-border border-y"
        style={{ top: EDGE, height: ROW }}
      />
      <GestureDetector gesture={gesture}>
        <ScrollView
          {...DECORATIVE}
          {...settled}
          {...(IN_BROWSER && { tabIndex: -1 })}
          ref={scroll}
          testID="wheel"
          nestedScrollEnabled
          showsVerticalScrollIndicator={false}
          decelerationRate="fast"
          snapToOffsets={rests}
          pagingEnabled={IN_BROWSER}
          scrollEventThrottle={16}
          style={SNAPPING}
          contentContainerStyle={{ paddingVertical: EDGE }}
          onContentSizeChange={() => {
            if (isLaidOut.current) return;
            isLaidOut.current = true;
            moveTo(selected, false);
          }}
          onScrollBeginDrag={() => {
            isTurned.current = active;
          }}
          onScroll={({ nativeEvent }) => report(nativeEvent.contentOffset.y)}
        >
          {rows}
        </ScrollView>
      </GestureDetector>
      <Fade edge="top" />
      <Fade edge="bottom" />
    </View>
  );
}

function Fade({ edge }: { edge: 'top' | 'bottom' }) {
  const card = useSemanticColor('card');
  const colors = [card, toTransparent(card)] as const;
  return (
    <Gradient
      className="pointer-events-none absolute inset-x-0"
      colors={edge === 'top' ? colors : [colors[1], colors[0]]}
      style={{ [edge]: 0, height: EDGE }}
    />
  );
}
