/*
 * Lays out a full-stage card: a picture under a veil, a ring in the middle and a shelf with the
 * name and two buttons. The caller decides what the ring and the buttons do; the cover measures
 * the space between bar and shelf and hands the ring its size. Both buttons go through one guard
 * against repeated presses, which is keyed by `says`.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { FadeOut } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { BlurImage, type PictureSource } from '@/ui/kit/image/blurImage';
import { Button } from '@/ui/kit/press/button';
import { useSinglePress } from '@/ui/kit/press/useSinglePress';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { withAlpha } from '@/ui/kit/theme/colorText';
import { useTraineeColor } from '@/ui/kit/theme/useColors';
import { FOCUS_BAR_HEIGHT } from '../../screen/focusBar';
import { useFocusTopInset } from '../../screen/insets';
import { CardFrame } from '../picture/cardFrame';
import { StageShelf } from '../shelf/stageShelf';

/**
 * The ring's size is held between smallest and largest; margin is kept free on either side of it
 * when the room allows.
 */
const RING = { largest: 300, smallest: 200, margin: 12 };
/** Around a ring inside a framed picture. */
const FRAME = 60;
/** On shorter screens, by height to width, the shelf leaves only the head in view of whoever runs in a tall picture. */
const ROOM_FOR_RUNNER = 1.9;
/**
 * How strongly the ground covers the picture, from top to bottom. Each value belongs to one of the
 * gradient's four locations, so the two lists must stay equally long.
 */
const VEIL = [0.65, 0.35, 0.45, 0.2];
const GONE = FadeOut.duration(160);

/**
 * One button of the shelf. Its looks come from the cover, so that callers give only words and what
 * a press does.
 */
interface CoverPress {
  label: string;
  accessibilityLabel?: string;
  testID: string;
  onPress: () => void;
}

interface StageCoverProps {
  testID: string;
  /**
   * Null leaves the bare ground behind the veil, and the ring is still sized by isTall.
   */
  picture: PictureSource | null;
  /** The picture is made for the whole screen; others are framed like those of exercises. */
  isTall?: boolean;
  /** Over the name. */
  eyebrow: string;
  name: string;
  note?: string;
  /** Stands beside the name. */
  aside?: ReactNode;
  /**
   * Called once the height is known. Presses on what it returns don't pass through the guard of
   * the two buttons.
   */
  renderRing: (size: number) => ReactNode;
  skip: CoverPress;
  main: CoverPress;
  /** Another set or another state of it: a press is no longer meant for the last one. */
  says: string;
}

/** Takes the whole stage for one thing to do, with a ring in its middle. */
export function StageCover({
  testID,
  picture,
  isTall = false,
  eyebrow,
  name,
  note,
  aside,
  renderRing,
  skip,
  main,
  says,
}: StageCoverProps) {
  // The background reaches up behind the bar, but the middle starts below it, so the ring is
  // centred in what can be seen.
  const top = useFocusTopInset() + FOCUS_BAR_HEIGHT;
  const ground = useTraineeColor('session-bg');
  // Stays 0 until the first layout. The ring waits for that, or it would be drawn at its smallest
  // size first and then jump.
  const [height, setHeight] = useState(0);
  // Height by width picks the part of a tall picture that is kept: 800 by 400 is 2 and centres it,
  // 700 by 400 is 1.75 and holds on to its top.
  const screen = useWindowDimensions();
  // A height of 400 leaves 400 - 2 * (12 + 60) = 256 in a frame, and the ring gets that. With a
  // tall picture it is 376, cut to 300. A framed height of 300 leaves 156, which is raised to 200,
  // so the ring then reaches into the space around it.
  const room = height - 2 * (RING.margin + (isTall ? 0 : FRAME));
  // One guard for both buttons. `says` has to change whenever a press would come to mean something
  // else.
  const once = useSinglePress(says);
  const button = (
    { label, onPress, ...press }: CoverPress,
    looks: { className: string; textClassName: string },
  ) => (
    <Button {...press} {...looks} variant="ghost" onPress={once(onPress)}>
      {label}
    </Button>
  );
  return (
    <AnimatedView testID={testID} exiting={GONE} className="absolute inset-0 bg-session-bg">
      {picture && isTall && (
        <BlurImage
          source={picture}
          contentPosition={screen.height / screen.width < ROOM_FOR_RUNNER ? 'top' : 'center'}
          className="absolute inset-0"
        />
      )}
      <LinearGradient
        colors={VEIL.map((alpha) => withAlpha(ground, alpha)) as [string, string, ...string[]]}
        locations={[0, 0.3, 0.6, 1]}
        style={StyleSheet.absoluteFill}
      />
      <View
        className="min-h-0 flex-1 items-center justify-center"
        style={{ marginTop: top }}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      >
        {picture && !isTall && (
          <CardFrame>
            <BlurImage source={picture} className="absolute inset-0" />
            <View className="absolute inset-0 bg-session-bg/50" />
          </CardFrame>
        )}
        {height > 0 && renderRing(Math.min(Math.max(room, RING.smallest), RING.largest))}
      </View>
      <StageShelf>
        <View className="flex-row items-center gap-3 px-6 pt-2">
          <View className="min-w-0 flex-1 gap-1">
            <Text {...SHELF_TEXT} className="font-sans-medium text-label text-session-fg">
              {eyebrow}
            </Text>
            <Text
              {...SHELF_TEXT}
              testID="focus-cover-name"
              className="font-sans-semibold text-focus-title text-session-fg"
            >
              {name}
            </Text>
            {note && (
              <Text {...SHELF_TEXT} className="font-sans-medium text-label text-session-fg">
                {note}
              </Text>
            )}
          </View>
          {aside}
        </View>
        <View className="flex-row gap-3 px-4 pt-8">
          {button(skip, {
            className: 'min-h-15 rounded-session-cta bg-session-card/10 px-8',
            textClassName: 'text-session-fg',
          })}
          {button(main, {
            className: 'min-h-15 flex-1 rounded-session-cta bg-session-fg',
            textClassName: 'text-session-bg',
          })}
        </View>
      </StageShelf>
    </AnimatedView>
  );
}

/**
 * Read only while the cover is drawn, after the module has loaded, so it can stand below its use.
 */
const SHELF_TEXT = { numberOfLines: 2, maxFontSizeMultiplier: HERO_MAX_FONT_SCALE };
