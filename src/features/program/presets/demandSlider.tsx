/*
 * Pairs an effort slider with a flag that floats above its thumb and names the chosen demand. The
 * demand is turned into a step for the slider and back again on change. The shared value `travel`
 * goes to the slider and is read by the two animated styles, so flag and caret follow it without a
 * render. Both get their place from `placeFlag`, which needs the measured widths of the track and
 * the flag.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { effortShare } from '@/ui/effort/effortScale';
import { EFFORT_THUMB, EffortSlider } from '@/ui/effort/effortSlider';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { scales } from '@/ui/kit/theme/tokens';
import { useTraineeColor } from '@/ui/kit/theme/useColors';
import { DEMAND_SCALE, demandLabel, demandToStep, stepToDemand } from './demandWords';
import { WordSwap } from './wordSwap';

/** From the track's edge to the thumb's way. */
const TRACK_INSET = 4;
/**
 * Drawn with borders: two transparent sides of half the width and a coloured top make a triangle
 * pointing down.
 */
const CARET = { width: 10, height: 6 };
/**
 * The least distance of the caret's tip from either end of the flag, which is rounded there.
 */
const CORNER = 14;

/** Over the thumb, but never beyond the track; the caret still points to the thumb then. */
function placeFlag(travel: number, room: number, flag: number) {
  'worklet';
  // The thumb's centre can come no nearer to the end than this. With a thumb of 32 it would be 4 +
  // 16 = 20.
  const edge = TRACK_INSET + EFFORT_THUMB / 2;
  // `travel` runs from 0 to 1 over the room between the two edges. With a room of 300 and an edge
  // of 20, a travel of 1 gives 20 + 260 = 280. The `max` keeps the span from going negative before
  // layout.
  const centre = edge + travel * Math.max(0, room - 2 * edge);
  // Centred on the thumb, then held within the track: a flag of 80 around 280 would start at 240,
  // but is held at 300 - 80 = 220.
  const flagStart = Math.min(Math.max(0, centre - flag / 2), Math.max(0, room - flag));
  // The tip follows the thumb within the flag. In that example it may lie between 234 and 286, so
  // it stays at 280. For a flag narrower than two corners the upper bound falls back to one
  // corner.
  const tip = Math.min(Math.max(centre, flagStart + CORNER), flagStart + Math.max(CORNER, flag - CORNER));
  return { flagStart, caretStart: tip - CARET.width / 2 };
}

interface DemandSliderProps {
  /**
   * From -2 to 2; the slider itself works in steps from 1 to 5.
   */
  demand: number;
  onChange: (demand: number) => void;
  label: string;
}

/** Sets how hard the programme is. A flag goes with the thumb and says what it stands on. */
export function DemandSlider({ demand, onChange, label }: DemandSliderProps) {
  const step = demandToStep(demand);
  // The argument is just the starting value; later renders don't reset it.
  const travel = useSharedValue(effortShare(step));
  const ink = useTraineeColor('brand-foreground');
  // Both widths are 0 until the first layout, and the flag stays transparent till then. A new
  // label can change the flag's width, which places it anew.
  const [room, setRoom] = useState(0);
  const [flag, setFlag] = useState(0);

  // The scale runs to the left.
  const flagStyle = useAnimatedStyle(() => ({
    opacity: room > 0 && flag > 0 ? 1 : 0,
    transform: [{ translateX: -placeFlag(travel.get(), room, flag).flagStart }],
  }));
  const caretStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: -placeFlag(travel.get(), room, flag).caretStart }],
  }));
  return (
    <View className="gap-1">
      <View
        {...DECORATIVE}
        className="items-start pb-1.5"
        onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.width)}
      >
        <AnimatedView
          className="rounded-full bg-brand px-3.5 py-1"
          style={flagStyle}
          onLayout={({ nativeEvent }) => setFlag(nativeEvent.layout.width)}
        >
          <WordSwap
            text={demandLabel(demand)}
            step={step}
            color={ink}
            fontSize={scales['text-sm']}
            lineHeight={20}
          />
        </AnimatedView>
        <AnimatedView className="absolute start-0 bottom-0" style={caretStyle}>
          <View
            className="border-transparent border-t-brand"
            style={{
              borderTopWidth: CARET.height,
              borderLeftWidth: CARET.width / 2,
              borderRightWidth: CARET.width / 2,
            }}
          />
        </AnimatedView>
      </View>
      <EffortSlider
        value={step}
        onChange={(next) => onChange(stepToDemand(next))}
        label={label}
        words={DEMAND_SCALE}
        travel={travel}
        glides
      />
    </View>
  );
}
