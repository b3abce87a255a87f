/*
 * Lights up the spot under a finger on a button. The hook returns the element to draw and three
 * press handlers; the first touch goes into state and mounts the light, and later ones reach it
 * through a ref, moving shared values without rendering the button again. Each touch is measured
 * against the button's place in the window, which decides where the light sits and whether it is
 * lit. Once mounted, the light stays and merely fades between presses.
 */
import { type Ref, useEffect, useId, useImperativeHandle, useRef, useState } from 'react';
import { type GestureResponderEvent, View, type ViewInstance } from 'react-native';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { Circle, Defs, RadialGradient, Stop, Svg } from 'react-native-svg';
import { AnimatedView } from '../animatedViews';
import { LTR_LAYOUT_STYLE } from '../direction';
import { useReducedMotionPref } from '../motion';
import { useTraineeColor } from '../theme/useColors';

/**
 * The animated box takes its size from a class of its own, which has to change along with this.
 */
const HIGHLIGHT_DIAMETER = 76;
const HIGHLIGHT_PEAK_OPACITY = 0.42;
const HIGHLIGHT_FADE_IN_MS = 90;
const HIGHLIGHT_FADE_OUT_MS = 240;
const RADIUS = HIGHLIGHT_DIAMETER / 2;

/** Where a finger lies in the window. */
interface Touch {
  x: number;
  y: number;
}

interface Light {
  follow: (touch: Touch) => void;
  fade: () => void;
}

/**
 * Page coordinates; `follow` takes off the button's measured corner to get a place inside it.
 */
const touchOf = ({ nativeEvent }: GestureResponderEvent): Touch => ({
  x: nativeEvent.pageX,
  y: nativeEvent.pageY,
});

/**
 * A soft light under the finger, for a button that cuts what leaves its corners. Most buttons of a screen are never
 * touched, so it is only drawn from a button's first touch on.
 */
export function usePressSheen() {
  const [firstTouch, setFirstTouch] = useState<Touch | null>(null);
  // Null until the light has mounted, which is how the handlers tell a first touch from later
  // ones.
  const light = useRef<Light>(null);
  return {
    sheen: firstTouch && <PressSheen ref={light} firstTouch={firstTouch} />,
    pressIn: (event: GestureResponderEvent) => {
      if (light.current) light.current.follow(touchOf(event));
      else setFirstTouch(touchOf(event));
    },
    pressMove: (event: GestureResponderEvent) => light.current?.follow(touchOf(event)),
    pressOut: () => {
      // A release that comes before the light has mounted takes the first touch back, so no light
      // appears after the finger has gone.
      if (light.current) light.current.fade();
      else setFirstTouch(null);
    },
  };
}

function PressSheen({ ref, firstTouch }: { ref: Ref<Light>; firstTouch: Touch }) {
  const color = useTraineeColor('brand-gradient-foreground');
  // Unique to each sheen, since a fill finds its gradient by id and several buttons may be lit on
  // one screen.
  const gradient = `press-sheen-${useId()}`;
  // With reduced motion the light stays in the middle.
  const still = useReducedMotionPref();
  const area = useRef<ViewInstance>(null);
  const x = useSharedValue(0);
  const y = useSharedValue(0);
  const glow = useSharedValue(0);
  // What `glow` is heading for: moves inside the area mustn't start the fade again.
  const lit = useRef(false);

  const light = (on: boolean) => {
    if (lit.current === on) return;
    lit.current = on;
    // Comes up in 90 ms and takes 240 to go.
    glow.set(withTiming(on ? 1 : 0, { duration: on ? HIGHLIGHT_FADE_IN_MS : HIGHLIGHT_FADE_OUT_MS }));
  };
  const down = useRef(false);
  const follow = (touch: Touch) => {
    down.current = true;
    area.current?.measureInWindow((left, top, width, height) => {
      // The measurement answers later, perhaps after the release. Without this check it would
      // light a button nobody touches, with no release left to fade it.
      if (!down.current) return;
      const at = { x: touch.x - left, y: touch.y - top };
      x.set(still ? width / 2 : at.x);
      y.set(still ? height / 2 : at.y);
      // In a button 200 wide and 52 high whose corner is at (20, 100), a touch at (50, 120) lies
      // at (30, 20) and lights it. One at (240, 120) lies at 220, past the width, and fades it;
      // sliding back lights it again. With reduced motion the finger's real place still decides
      // this.
      light(at.x >= 0 && at.x <= width && at.y >= 0 && at.y <= height);
    });
  };
  const fade = () => {
    down.current = false;
    light(false);
  };
  // Without a dependency list the handle is renewed on each render, so `follow` knows the current
  // motion setting.
  useImperativeHandle(ref, () => ({ follow, fade }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: the first touch came before the light.
  useEffect(() => follow(firstTouch), []);

  // Taking off the radius centres the light on the touch: for x = 30 the box starts at 30 − 38 =
  // −8.
  const style = useAnimatedStyle(() => ({
    opacity: glow.get() * HIGHLIGHT_PEAK_OPACITY,
    transform: [{ translateX: x.get() - RADIUS }, { translateY: y.get() - RADIUS }],
  }));
  // Fills the button so that its measured size is the button's, and lets touches through.
  return (
    <View ref={area} className="pointer-events-none absolute inset-0" style={LTR_LAYOUT_STYLE}>
      <AnimatedView className="absolute top-0 left-0 size-19" style={style}>
        <Svg width={HIGHLIGHT_DIAMETER} height={HIGHLIGHT_DIAMETER}>
          <Defs>
            <RadialGradient id={gradient} cx="50%" cy="50%" r="50%">
              <Stop offset="0" stopColor={color} stopOpacity={1} />
              <Stop offset="1" stopColor={color} stopOpacity={0} />
            </RadialGradient>
          </Defs>
          <Circle cx={RADIUS} cy={RADIUS} r={RADIUS} fill={`url(#${gradient})`} />
        </Svg>
      </AnimatedView>
    </View>
  );
}
