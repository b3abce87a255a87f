/*
 * Lays out the meal's photos with all that is drawn on them during a reading. useMealPlateMotion
 * gives the photo's size and drift, while this component animates the height of the frame around
 * it: the full surface while scanning, a lower rest height afterwards. Highlight and found regions
 * lie inside the drifting view and so move with the photo; sweep and progress chips belong to the
 * frame and stay put.
 */
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { useAnimatedStyle, useSharedValue, withDelay, withSpring } from 'react-native-reanimated';
import type { ReadingItemRegion } from '@/contracts/nutrition/readingItems';
import type { ScanProgress } from '@/domain/meals/flow/mealScanBeats';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { DECORATIVE } from '@/ui/kit/decorative';
import { ExpoImage } from '@/ui/kit/image/blurImage';
import { SNAP_SPRING, useReducedMotionPref } from '@/ui/kit/motion';
import { MealPhotoPager, type MealPlate } from '@/ui/meal/mealPhotoPager';
import { FadeAway } from './fadeAway';
import { FoundRegions } from './foundRegions';
import type { Size } from './regionGeometry';
import { MealPhotoHighlight } from './regionHighlight';
import { MealPhotoReading } from './scanChips';
import { MealPhotoScanSweep } from './scanSweep';
import { useMealPlateMotion } from './usePlateMotion';

const MEAL_PHOTO_HERO_HEIGHT = 160;
const HEIGHT_DELAY_MS = 110;
const BACKDROP_BLUR = 34;

/**
 * The page picks the pager's first photo; the rest goes to the chips.
 */
export type PlateScan = ScanProgress & { page: number };
const NOTHING_YET: PlateScan = { page: 0, seen: [], preparing: false };

interface MealPhotoPlateProps {
  plates: readonly MealPlate[];
  /** It is being read: the photo fills the surface, and tells how far that has come. */
  scanning: boolean;
  /** Of the surface. */
  fullHeight: number;
  /** Takes the height that is left. */
  grow?: boolean;
  restHeight?: number;
  /** The food that is spoken of. */
  highlight: ReadingItemRegion | null;
  /** Where foods were found, to be shown now. */
  found?: readonly ReadingItemRegion[];
  /** How much of the surface's foot is covered. */
  obscuredHeight?: number;
  scan?: PlateScan;
}

/** The photo of the meal, from edge to edge, while it is read and asked about. */
export function MealPhotoPlate({
  plates,
  scanning,
  fullHeight,
  grow = true,
  restHeight = MEAL_PHOTO_HERO_HEIGHT,
  highlight,
  found = [],
  obscuredHeight = 0,
  scan = NOTHING_YET,
}: MealPhotoPlateProps) {
  const still = useReducedMotionPref();
  // Reported by the pager once an image is loaded. With more than one photo the motion gets null
  // instead, and no regions are drawn either.
  const [natural, setNatural] = useState<Size | null>(null);
  const { box, size, drift, lifted } = useMealPlateMotion({
    fullHeight,
    highlight,
    natural: plates.length === 1 ? natural : null,
    obscuredHeight,
    scanning,
    shots: plates.length,
  });

  // Scanning decides the height alone. With a surface of 700, the plate goes from 700 to 160 when
  // the reading is done, unless restHeight says otherwise.
  const target = scanning ? fullHeight : restHeight;
  const height = useSharedValue(0);
  // A ref, since it only steers the next run of the effect and needs no render.
  const isLaidOut = useRef(false);
  useEffect(() => {
    // A height of 0 is no layout yet. Returning before the ref is set keeps the first real height
    // a jump; otherwise the plate would spring open from nothing.
    if (target <= 0) return;
    const jump = still || !isLaidOut.current;
    isLaidOut.current = true;
    // Later changes wait 110 ms and then spring, unless motion is reduced.
    height.set(jump ? target : withDelay(HEIGHT_DELAY_MS, withSpring(target, SNAP_SPRING)));
  }, [height, target, still]);
  // With grow the animated height is only a lower bound, so the flex layout can still stretch the
  // plate; without it the height is exact.
  const frame = useAnimatedStyle(() => (grow ? { minHeight: height.get() } : { height: height.get() }));

  // Split here so that the page doesn't reach MealPhotoReading as a prop. Those chips sit in
  // FadeAway, which keeps their last state on screen when scanning ends.
  const { page, ...progress } = scan;
  return (
    <AnimatedView
      className={cn('-mx-5 items-center justify-center overflow-hidden', grow && 'grow')}
      style={frame}
    >
      {lifted && (
        <ExpoImage
          {...DECORATIVE}
          source={{ uri: plates[0]?.uri }}
          contentFit="cover"
          blurRadius={BACKDROP_BLUR}
          className="absolute inset-0"
        />
      )}
      <AnimatedView style={[size, drift]}>
        <MealPhotoPager
          plates={plates}
          initialPage={page}
          onImageSize={setNatural}
          className="absolute inset-0"
        />
        {highlight && plates.length === 1 && box && (
          <MealPhotoHighlight region={highlight} box={box} dimmed={!lifted} />
        )}
        {plates.length === 1 && box && <FoundRegions regions={found} box={box} />}
      </AnimatedView>
      {scanning && <MealPhotoScanSweep height={fullHeight} />}
      <View className="pointer-events-none absolute inset-x-0 bottom-0">
        <FadeAway show={scanning}>
          <MealPhotoReading {...progress} uris={plates.map(({ uri }) => uri)} />
        </FadeAway>
      </View>
    </AnimatedView>
  );
}
