/*
 * Stacks a sky, stars at night, three plates of ground and the figure layer into one picture that
 * screen readers meet as a single image. The scene owns the slow clock and the tilt value and
 * shares both with the plates, so the plates sway and lean together, the nearer ones further. Each
 * plate adds a rise of its own, which starts once the app has landed. Reduced motion switches all
 * this off, and being out of view stops the clock and the tilt.
 */
import { use, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withDelay,
  withTiming,
} from 'react-native-reanimated';
import { OutOfView } from '@/platform/sharedState';
import type { Tilt } from '@/platform/tilt';
import { useAppLanded } from '@/ui/chrome/appLanded';
import { NightStars } from '@/ui/chrome/nightStars';
import { useSlowClock } from '@/ui/chrome/useSlowClock';
import { TILT_REST, useTilt } from '@/ui/chrome/useTilt';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { ExpoImage } from '@/ui/kit/image/blurImage';
import { IMAGE_CATALOG, type ImageId } from '@/ui/kit/image/imageCatalog';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { READ_AS_ONE } from '@/ui/kit/readAsOne';
import { drift } from '@/ui/scene/landscape';
import { TodayUmoLayer } from './umoLayer';

/** From the mountains to the nearest ground: how far each rises into place, and sways, in points. */
const PLATES = [
  { key: 'mtn', rise: 12, travel: 3 },
  { key: 'hil', rise: 26, travel: 6 },
  { key: 'plt', rise: 46, travel: 10 },
] as const;
type Plate = (typeof PLATES)[number];

/** How far the nearest ground goes with a full lean of the phone. */
const TILT = { x: 18, y: 8 };
/**
 * Has to equal the largest travel in PLATES, so that the nearest plate gets a share of exactly 1
 * and the full TILT.
 */
const NEAREST_TRAVEL = 10;
const RISE_DELAY_MS = 350;
/**
 * Added once for each place in PLATES, so the plates start at 350, 440 and 530 ms, the farthest
 * first.
 */
const RISE_STAGGER_MS = 90;
const RISE = { duration: 1500, easing: Easing.bezier(0.3, 0, 0.1, 1) };

interface TodayHeroSceneProps {
  night: boolean;
  accessibilityLabel: string;
}

/** The coach in a landscape that sways slowly and leans with the phone, by day or by night. */
export function TodayHeroScene({ night, accessibilityLabel }: TodayHeroSceneProps) {
  const still = useReducedMotionPref();
  const landed = useAppLanded();
  const seen = !use(OutOfView);
  // The sway and the stars wait for the landing as well, whereas the tilt below needs only a
  // visible scene and motion allowed.
  const moves = landed && seen && !still;
  const clock = useSlowClock(moves);
  // A shared value, so a lean of the phone moves the plates without rendering the React tree
  // again.
  const tilt = useSharedValue(TILT_REST);
  useTilt(tilt, seen && !still);
  const light = night ? 'night' : 'day';
  // Later children are painted over earlier ones, so the order has to run from the sky to the
  // nearest ground and then the figure.
  return (
    <View
      {...READ_AS_ONE}
      role="img"
      aria-label={accessibilityLabel}
      className="absolute inset-0 overflow-hidden"
    >
      <View {...DECORATIVE} className="absolute inset-0">
        <Layer image={`today-parallax/${light}-sky.webp`} box={SKY_BOX} />
        {night && <NightStars running={moves} />}
        {PLATES.map((plate, place) => (
          <HeroPlate
            key={plate.key}
            plate={plate}
            place={place}
            image={`today-parallax/${light}-${plate.key}.webp`}
            landed={landed}
            still={still}
            clock={clock}
            tilt={tilt}
          />
        ))}
        <TodayUmoLayer landed={landed} focused={seen} still={still} />
      </View>
    </View>
  );
}

/** Nothing stands in for a layer while it loads: the ones behind it would show through. */
const Layer = ({ image, box }: { image: ImageId; box?: typeof SKY_BOX }) => (
  <ExpoImage source={IMAGE_CATALOG[image].source} contentFit="cover" style={[StyleSheet.absoluteFill, box]} />
);

interface HeroPlateProps {
  plate: Plate;
  place: number;
  image: ImageId;
  landed: boolean;
  still: boolean;
  clock: SharedValue<number>;
  tilt: SharedValue<Tilt>;
}

function HeroPlate({ plate: { rise, travel }, place, image, landed, still, clock, tilt }: HeroPlateProps) {
  // Runs from 0, a full rise below its place, to 1, in place. With reduced motion it starts at 1,
  // so the first frame is already right.
  const arrived = useSharedValue(still ? 1 : 0);
  useEffect(() => {
    // Covers reduced motion being switched on after mounting: the plate goes straight to its
    // place, and setting the value cancels a rise under way.
    if (still) arrived.set(1);
    else if (landed) arrived.set(withDelay(RISE_DELAY_MS + RISE_STAGGER_MS * place, withTiming(1, RISE)));
  }, [arrived, still, landed, place]);
  const shift = useAnimatedStyle(() => {
    if (still) return { transform: [{ translateX: 0 }, { translateY: 0 }] };
    const { x, y } = tilt.get();
    // The travels 3, 6 and 10 give shares of 0.3, 0.6 and 1, so a sideways lean of 1 moves the
    // plates by 5.4, 10.8 and 18 points.
    const share = travel / NEAREST_TRAVEL;
    // Sideways, the sway and the lean add up. Vertically, the lean is joined by what is left of
    // the rise: halfway, the nearest plate still sits 23 points low.
    return {
      transform: [
        { translateX: travel * drift(clock.get()) - x * TILT.x * share },
        { translateY: y * TILT.y * share + rise * (1 - arrived.get()) },
      ],
    };
  });
  return (
    <AnimatedView className="absolute" style={[PLATE_BOX, shift]}>
      <Layer image={image} />
    </AnimatedView>
  );
}

// Larger than the scene, so that no shift shows an edge.
const SKY_BOX = { top: '-2.5%', bottom: '-2.5%', left: '-2.5%', right: '-2.5%' } as const;
/**
 * Percentages of the scene, while the shifts are in points. With sway and lean both at 1 the
 * nearest plate moves 28 points sideways, and 7.5 percent of a width of 390 is 29. The top has the
 * most to spare because the rise begins up to 46 points low. Larger travels, tilts or rises need a
 * larger box.
 */
const PLATE_BOX = { top: '-12%', bottom: '-3%', left: '-7.5%', right: '-7.5%' } as const;
