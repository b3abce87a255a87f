/*
 * Tells how a reading is getting on as a short stack of chips at the foot of the photo, with
 * thumbnails above it when there are several photos. The progress is turned into keyed beats, of
 * which the last few are shown. A chip's depth is its distance from the newest beat, and it drives
 * fading, shrinking and the choice between pulsing dots and a check mark.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { useEffect } from 'react';
import { Platform, View } from 'react-native';
import {
  Easing,
  LinearTransition,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { mealScanBeats, type ScanBeat, type ScanProgress } from '@/domain/meals/flow/mealScanBeats';
import { LiveDot } from '@/ui/chrome/liveDot';
import { StaggerIn } from '@/ui/chrome/staggerIn';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { ExpoImage } from '@/ui/kit/image/blurImage';
import { selectionTick } from '@/ui/kit/press/haptics';
import { READ_OUT } from '@/ui/kit/readOut';
import { Text } from '@/ui/kit/text/text';
import { FeedScrim, SHOT_THUMBNAIL_CLASSNAME, TEXT_ON_FEED } from '../feedChrome';

/**
 * Older beats drop out of the list, so the greatest depth is 3.
 */
const MOST_CHIPS = 4;
const MOVE_MS = 240;
// A browser would stretch a chip whose text grows.
const MOVE = Platform.OS === 'web' ? undefined : LinearTransition.duration(MOVE_MS).easing(Easing.linear);
/**
 * Opacity lost for each step of depth: the oldest of four chips keeps 1 - 3 × 0.24 = 0.28.
 */
const FAINTER = 0.24;
/**
 * Scale lost for each step of depth, down to 0.82 for the oldest of four.
 */
const SMALLER = 0.06;
/**
 * Longer than the thumbnails' delay, so that with several photos the chips start 360 ms after
 * them.
 */
const CHIPS_DELAY_MS = 620;
const THUMBNAILS_DELAY_MS = 260;
/**
 * The delays are also the dots' React keys, so they must differ from one another.
 */
const PULSES_MS = [0, 220, 440];

interface MealPhotoReadingProps extends ScanProgress {
  uris: readonly string[];
}

/** The story of a reading, at the foot of the photo. */
export function MealPhotoReading({ uris, ...progress }: MealPhotoReadingProps) {
  // The safe area's inset is added to the fixed padding, which keeps the chips clear of the
  // system's bar at the bottom.
  const { bottom } = useSafeAreaInsets();
  return (
    <View className="pointer-events-none">
      <FeedScrim rise={280} />
      <View className="items-start gap-4 px-5" style={{ paddingBottom: bottom + 40 }}>
        {uris.length > 1 && (
          <StaggerIn delayMs={THUMBNAILS_DELAY_MS}>
            <View {...DECORATIVE} className="flex-row gap-2">
              {uris.map((uri) => (
                <View key={uri} className={SHOT_THUMBNAIL_CLASSNAME}>
                  <ExpoImage source={{ uri }} contentFit="cover" transition={120} className="size-full" />
                </View>
              ))}
            </View>
          </StaggerIn>
        )}
        <StaggerIn delayMs={CHIPS_DELAY_MS}>
          <MealScanChip {...progress} shots={uris.length} />
        </StaggerIn>
      </View>
    </View>
  );
}

/** The latest lines of the story. Each new one pushes those before it up and away. */
function MealScanChip(props: ScanProgress & { shots: number }) {
  const beats = mealScanBeats(props).slice(-MOST_CHIPS);
  // Undefined while there are no beats, and then there is no tick.
  const newest = beats.at(-1)?.key;
  // Depends on the key, not on the beats, which are computed anew on each render. A beat whose
  // text changes under the same key gives no second tick.
  useEffect(() => {
    if (newest) selectionTick();
  }, [newest]);
  return (
    <View {...READ_OUT} className="items-start gap-1.5">
      {beats.map((beat, place) => (
        <Chip key={beat.key} beat={beat} depth={beats.length - 1 - place} />
      ))}
    </View>
  );
}

function Chip({ beat: { text }, depth }: { beat: ScanBeat; depth: number }) {
  // Starts at the chip's own depth, so a new chip appears in place. Later depths are reached by
  // the effect below, which works because the beat's key keeps the chip mounted while others push
  // it back.
  const back = useSharedValue(depth);
  useEffect(() => {
    back.set(withTiming(depth, { duration: MOVE_MS, easing: Easing.linear }));
  }, [back, depth]);
  // Follows the gliding value, not the depth itself, so fading and shrinking take as long as the
  // move. The floor of 0 would matter from a depth of 5 on.
  const style = useAnimatedStyle(() => ({
    opacity: Math.max(0, 1 - FAINTER * back.get()),
    transform: [{ scale: 1 - SMALLER * back.get() }],
  }));
  return (
    <AnimatedView layout={MOVE} style={[{ transformOrigin: 'right' }, style]}>
      <StaggerIn>
        <View className="flex-row items-center gap-2.5 rounded-3xl bg-media-chrome/55 px-4 py-2.5">
          {depth === 0 ? (
            <View className="flex-row gap-1">
              {PULSES_MS.map((delay) => (
                <LiveDot
                  key={delay}
                  delayMs={delay}
                  className="size-1.25 rounded-full bg-media-chrome-foreground"
                />
              ))}
            </View>
          ) : (
            <Icon as={CheckIcon} size={14} weight="bold" className="text-media-chrome-foreground" />
          )}
          <Text className="shrink font-sans-medium text-media-chrome-foreground" style={TEXT_ON_FEED}>
            {text}
          </Text>
        </View>
      </StaggerIn>
    </AnimatedView>
  );
}
