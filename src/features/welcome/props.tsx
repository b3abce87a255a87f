/*
 * Places the floating pictures and the large figure of the scene, all by the shared position
 * between stations. The pictures come in towards the second station and then follow their pose
 * tables, with a lean offset and a bob on top. The figure goes the other way: it belongs to the
 * first station and has sunk out of view before the pictures begin to show. Positions are worked
 * out in animated styles, so a drag moves everything without a React render.
 */
import { useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { ExpoImage } from '@/ui/kit/image/blurImage';
import { IMAGE_CATALOG, type ImageId } from '@/ui/kit/image/imageCatalog';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { useScheme } from '@/ui/kit/theme/useColors';
import { OUT_OF_SIGHT, parallaxX, parallaxY, riseLeft, useArrival, usePrefaceMotion } from './motionContext';
import {
  afterFirstSlide,
  firstSlideExit,
  floatWave,
  ledgerMove,
  sinkDrop,
  sinkOpacity,
  span,
  stationValue,
} from './sceneMath';
import { sceneShadow } from './shadow';
import {
  BOWL_POSES,
  DUMBBELL_POSES,
  FIRST_LEAF_POSES,
  type LegWindow,
  type Poses,
  SECOND_LEAF_POSES,
  UMO_DELAY_MS,
} from './stations';

interface Prop {
  id: string;
  image: ImageId;
  /**
   * Where the picture lies before its pose, lean and bob are added as transforms.
   */
  box: { left: number; top: number; width: number; height: number };
  poses: Poses;
  /** Where on the way to the third station it is already done. */
  flight?: LegWindow;
  parallax: number;
  /** Its slow bob: seconds, degrees at the top, and where in it the prop begins. */
  float: { period: number; spin: number; phase: number };
}

/**
 * Later entries are drawn over earlier ones, and the coach over them all.
 */
const PROPS: Prop[] = [
  {
    id: 'bowl',
    image: 'onboarding-preface/bowl.webp',
    box: { left: 214, top: 150, width: 108, height: 108 },
    poses: BOWL_POSES,
    flight: { from: 0, to: 0.4 },
    parallax: 0.82,
    float: { period: 8.2, spin: -2, phase: 0.35 },
  },
  {
    id: 'dumbbell',
    image: 'onboarding-preface/dumbbell.webp',
    box: { left: 38, top: 80, width: 202, height: 202 },
    poses: DUMBBELL_POSES,
    parallax: 1.05,
    float: { period: 6.6, spin: 2.5, phase: 0 },
  },
  {
    id: 'leaf1',
    image: 'onboarding-preface/leaf1.webp',
    box: { left: 22, top: 54, width: 32, height: 36 },
    poses: FIRST_LEAF_POSES,
    flight: { from: 0, to: 0.3 },
    parallax: 0.7,
    float: { period: 7.6, spin: 5, phase: 0.6 },
  },
  {
    id: 'leaf2',
    image: 'onboarding-preface/leaf2.webp',
    box: { left: 244, top: 50, width: 28, height: 31 },
    poses: SECOND_LEAF_POSES,
    parallax: 0.64,
    float: { period: 8.6, spin: -6, phase: 0.2 },
  },
];

/**
 * Height of the bob at its top, the same for every prop; only period, spin and phase differ.
 */
const FLOAT_LIFT = 9;
/**
 * The shadow goes into a drop-shadow filter, so it follows the outline of the picture and not its
 * box. That filter takes no spread, so the string from sceneShadow must keep to three lengths and
 * a colour.
 */
const PROP_SHADOW = `drop-shadow(${sceneShadow({ drop: 16, blur: 18, opacity: 0.16 })})`;

/** What floats around the stations, and the coach at the first one. */
export const PrefaceProps = ({ umoBoost, umoMoves }: { umoBoost: number; umoMoves: boolean }) => (
  <>
    {PROPS.map((prop) => (
      <FloatingProp key={prop.id} prop={prop} />
    ))}
    <PrefaceUmo boost={umoBoost} moves={umoMoves} />
  </>
);

function FloatingProp({ prop }: { prop: Prop }) {
  const { progress, clock, leanX, leanY } = usePrefaceMotion();
  const { poses, flight, parallax, float } = prop;
  const place = useAnimatedStyle(() => {
    const arriving = afterFirstSlide(progress.get());
    // With a flight, the leg from the second to the third station is squeezed into its window. The
    // bowl's ends at 0.4, so at progress 1.2 it is at 1.5, and from 1.4 on it already stands at 2.
    const at = flight ? ledgerMove(arriving, flight) : arriving;
    // Any sooner, the card would slide in beneath it.
    const opacity = at < 1 ? span(at, 0.7, 1) : stationValue(at, poses.opacity);
    if (opacity === 0) return OUT_OF_SIGHT;
    // The phase sets where the bob starts. At clock 0 the dumbbell is at rest, while the bowl with
    // 0.35 is at about 0.79 of its wave: some 7 up and turned by -1.6 degrees.
    const wave = floatWave(clock.get(), float.period, float.phase);
    // The order of the transforms matters. The bob comes after the pose's rotation, so it runs
    // along the tilted axis of the prop, and before the scale, so its height does not shrink with
    // the pose.
    return {
      opacity,
      transform: [
        { translateX: stationValue(at, poses.x) + parallaxX(leanX.get(), parallax) },
        { translateY: stationValue(at, poses.y) + parallaxY(leanY.get(), parallax) },
        { rotate: `${stationValue(at, poses.rotate)}deg` },
        { translateY: -FLOAT_LIFT * wave },
        { rotate: `${float.spin * wave}deg` },
        { scale: stationValue(at, poses.scale) },
      ],
    };
  });
  return (
    <AnimatedView className="pointer-events-none absolute" style={[prop.box, { filter: PROP_SHADOW }, place]}>
      <ExpoImage source={IMAGE_CATALOG[prop.image].source} className="size-full" />
    </AnimatedView>
  );
}

/**
 * The box at a boost of 1. A boost of 1.1 gives left 13.9, top 78.4, width 310.2 and height 413.6,
 * so the lower edge stays at 492.
 */
const UMO = { left: 28, top: 116, width: 282, height: 376 };
const UMO_SINK = 520;
const UMO_PARALLAX = 1.2;
const UMO_SHADOW = `drop-shadow(${sceneShadow({ drop: 22, blur: 22, opacity: 0.26 })})`;

/** The coach grows about his feet. */
const grownUmo = (boost: number) => ({
  left: UMO.left - (UMO.width * (boost - 1)) / 2,
  top: UMO.top - UMO.height * (boost - 1),
  width: UMO.width * boost,
  height: UMO.height * boost,
});

/**
 * Looked up by what useScheme returns, so the keys have to match its values.
 */
const UMO_PICTURES = {
  light: 'onboarding-preface/umo-hoodie.webp',
  dark: 'onboarding-preface/umo-hoodie-night.webp',
} as const;

/** Only a browser plays his clips, in a build that is told so. The bundler leaves them out of any other. */
const moving: typeof import('./movingUmo') | null =
  process.env.EXPO_OS === 'web' && process.env.EXPO_PUBLIC_UMO_CLIPS === '1' ? require('./movingUmo') : null;

function PrefaceUmo({ boost, moves }: { boost: number; moves: boolean }) {
  const scheme = useScheme();
  // Reduced motion brings the still picture even where the clips are built in.
  const still = useReducedMotionPref();
  const { progress, leanX, leanY } = usePrefaceMotion();
  const { arrival, onLoadEnd } = useArrival(UMO_DELAY_MS);
  const place = useAnimatedStyle(() => {
    const exit = firstSlideExit(progress.get());
    // Reached at progress 0.75, which leaves the last quarter of the way free for what comes in
    // next.
    if (exit === 1) return OUT_OF_SIGHT;
    const risen = arrival.get();
    // Arrival and exit multiply, so a drag begun while he is still appearing does not make him
    // jump: half arrived and at an exit of 0.85 he shows at 0.25.
    return {
      opacity: risen * sinkOpacity(exit),
      transform: [
        { translateX: parallaxX(leanX.get(), UMO_PARALLAX) },
        { translateY: parallaxY(leanY.get(), UMO_PARALLAX) + sinkDrop(exit, UMO_SINK) + riseLeft(risen) },
      ],
    };
  });
  return (
    <AnimatedView
      className="pointer-events-none absolute"
      style={[grownUmo(boost), { filter: UMO_SHADOW }, place]}
    >
      {moving && !still ? (
        <moving.MovingUmo running={moves} onLoadEnd={onLoadEnd} />
      ) : (
        <ExpoImage
          source={IMAGE_CATALOG[UMO_PICTURES[scheme]].source}
          className="size-full"
          onLoadEnd={onLoadEnd}
        />
      )}
    </AnimatedView>
  );
}
