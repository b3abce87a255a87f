import { LinearGradient } from 'expo-linear-gradient';
import { memo, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, View } from 'react-native';
import { useAnimatedRef } from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { afterWaiting } from '@/platform/afterWaiting';
import { DECORATIVE } from '@/ui/kit/decorative';
import { LTR_ATTRIBUTE, LTR_LAYOUT_STYLE } from '@/ui/kit/direction';
import { onceMounted } from '@/ui/kit/onceMounted';
import { selectionTick } from '@/ui/kit/press/haptics';
import { NumericText } from '@/ui/kit/text/bidiText';
import { toTransparent } from '@/ui/kit/theme/colorText';
import { useSemanticColor } from '@/ui/kit/theme/useColors';
import { useScrollSettled } from '@/ui/kit/useScrollSettled';

const NOTCH = 16;
const HEIGHT = 76;
const TICK_TOP = 12;
/** Drawn together; the last of them is long and has a number. */
const NOTCHES_OF_BLOCK = 10;
const BLOCK = NOTCHES_OF_BLOCK * NOTCH;
/** Beyond what shows, so that a quick stroke finds the ruler drawn. */
const BLOCKS_AHEAD = 6;
const EDGE = 44;
/** By then a move of the ruler's own is over, also where it turned out to be none. */
const OWN_MOVE_MS = 700;

interface RulerPickerProps {
  /** The first notch stands for one step. */
  step: number;
  end: number;
  /** On a notch. */
  value: number;
  /** The ruler passes a notch under the trainee's finger, or after a stroke. */
  onPass: (value: number) => void;
  /** It has come to rest after that. */
  onPick: (value: number) => void;
}

/**
 * A ruler under a needle. It follows the trainee's strokes, and glides to a value that was set elsewhere without
 * telling of the notches on its way.
 */
export function RulerPicker({ step, end, value, onPass, onPick }: RulerPickerProps) {
  const last = end / step - 1;
  const index = Math.min(last, Math.max(0, Math.round(value / step) - 1));
  const [width, setWidth] = useState(0);
  const [block, setBlock] = useState(Math.floor(index / NOTCHES_OF_BLOCK));
  const scroll = useAnimatedRef<ScrollViewInstance>();
  // Given once: a later offset would pull the ruler from under the finger.
  const [start] = useState({ x: index * NOTCH, y: 0 });
  /** Who moves it: the trainee unless the ruler itself does. */
  const isOwnMove = useRef(true);
  const passed = useRef(index);
  const moves = useRef(false);

  const notchAt = (offset: number) => Math.min(last, Math.max(0, Math.round(offset / NOTCH)));
  const stopWaiting = useRef(() => {});
  useEffect(() => () => stopWaiting.current(), []);
  const place = (notch: number, animated: boolean) => {
    isOwnMove.current = true;
    passed.current = notch;
    onceMounted(() => scroll.current?.scrollTo({ x: notch * NOTCH, animated }));
    stopWaiting.current();
    stopWaiting.current = afterWaiting(OWN_MOVE_MS, () => {
      isOwnMove.current = false;
    });
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new width places it anew.
  useLayoutEffect(() => {
    if (width > 0) place(index, false);
  }, [width]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a value of the ruler's own doesn't move it.
  useEffect(() => {
    if (width > 0 && !moves.current && index !== passed.current) place(index, true);
  }, [index]);

  function follow(offset: number): void {
    setBlock(Math.floor(notchAt(offset) / NOTCHES_OF_BLOCK));
    const notch = notchAt(offset);
    // Browsers tell of a scroll once more after its end.
    if (isOwnMove.current || notch === passed.current) return;
    moves.current = true;
    passed.current = notch;
    selectionTick();
    onPass((notch + 1) * step);
  }
  const settled = useScrollSettled(scroll, (offset) => {
    const notch = notchAt(offset);
    const wasTrainee = moves.current;
    moves.current = false;
    // Browsers let go of it between two notches.
    if (Math.abs(offset - notch * NOTCH) > 1) place(notch, true);
    else isOwnMove.current = false;
    if (!wasTrainee) return;
    passed.current = notch;
    onPick((notch + 1) * step);
  });
  const take = () => {
    isOwnMove.current = false;
  };

  const inset = Math.max(0, width / 2 - NOTCH / 2);
  const blocks = Math.ceil((last + 1) / NOTCHES_OF_BLOCK);
  const first = Math.max(0, block - BLOCKS_AHEAD);
  const drawn = Math.min(blocks, block + BLOCKS_AHEAD + 1) - first;
  return (
    <View
      {...DECORATIVE}
      {...LTR_ATTRIBUTE}
      testID="meal-ruler"
      style={[LTR_LAYOUT_STYLE, { height: HEIGHT }]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      <ScrollView
        {...settled}
        ref={scroll}
        testID="meal-ruler-scroll"
        horizontal
        showsHorizontalScrollIndicator={false}
        decelerationRate="fast"
        snapToInterval={NOTCH}
        scrollEventThrottle={16}
        contentOffset={start}
        onTouchStart={take}
        onScrollBeginDrag={take}
        onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.x)}
      >
        <View style={{ width: (last + 1) * NOTCH + 2 * inset, height: HEIGHT }}>
          {Array.from({ length: drawn }, (_, place) => first + place).map((one) => (
            <View key={one} className="absolute top-0" style={{ left: inset + one * BLOCK }}>
              <RulerBlock label={String((one + 1) * NOTCHES_OF_BLOCK * step)} />
            </View>
          ))}
        </View>
      </ScrollView>
      <Edge side="left" />
      <Edge side="right" />
      <View
        className="pointer-events-none absolute top-2 h-9.5 w-0.75 rounded-full bg-brand"
        style={{ left: width / 2 - 1.5 }}
      />
    </View>
  );
}

const ticks = (isMinor: boolean) =>
  Array.from({ length: NOTCHES_OF_BLOCK }, (_, place) => {
    const isLast = place === NOTCHES_OF_BLOCK - 1;
    const length = isLast ? 30 : place % 2 === 1 ? 20 : 12;
    return (length === 12) === isMinor ? `M${(place + 0.5) * NOTCH} ${TICK_TOP + 1}v${length - 2}` : '';
  }).join('');
const MINOR_TICKS = ticks(true);
const TICKS = ticks(false);

const RulerBlock = memo(({ label }: { label: string }) => {
  const [ink, faint] = [useSemanticColor('foreground'), useSemanticColor('muted-foreground')];
  return (
    <>
      <Svg width={BLOCK} height={HEIGHT}>
        <Path d={MINOR_TICKS} stroke={faint} strokeWidth={2} strokeLinecap="round" />
        <Path d={TICKS} stroke={ink} strokeWidth={2} strokeLinecap="round" />
      </Svg>
      <View className="absolute top-12 w-10 items-center" style={{ left: BLOCK - NOTCH / 2 - 20 }}>
        <NumericText numberOfLines={1} className="text-2xs text-muted-foreground" maxFontSizeMultiplier={1}>
          {label}
        </NumericText>
      </View>
    </>
  );
});

/** Lets the ruler fade out, so that no number is seen cut. */
function Edge({ side }: { side: 'left' | 'right' }) {
  const color = useSemanticColor('card');
  const colors = [color, toTransparent(color)] as const;
  return (
    <View className="pointer-events-none absolute inset-y-0" style={{ [side]: 0, width: EDGE }}>
      <LinearGradient
        colors={side === 'left' ? colors : [colors[1], colors[0]]}
        start={{ x: 0, y: 0 }}
        end={{ x: 1, y: 0 }}
        style={{ flex: 1 }}
      />
    </View>
  );
}
