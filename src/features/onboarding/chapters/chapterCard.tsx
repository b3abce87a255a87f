/*
 * Draws one chapter's card and moves it on the UI thread. Two shared values drive it: the card
 * itself, its shadow and the picture's floating follow `position`, while the words and the
 * picture's entrance follow `lag`, so the contents arrive after the card. The styles read both as
 * a distance from the card's own index, which lets all cards share the same values and move
 * without rendering again.
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import {
  Easing,
  type SharedValue,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated';
import { BODY_TYPE_SCALE, TITLE_TYPE_SCALE } from '@/features/welcome/stations';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { ExpoImage } from '@/ui/kit/image/blurImage';
import { IMAGE_CATALOG, type ImageId } from '@/ui/kit/image/imageCatalog';
import { Text } from '@/ui/kit/text/text';
import { withAlpha } from '@/ui/kit/theme/colorText';
import { useTraineeColor } from '@/ui/kit/theme/useColors';
import { cardFrame, cardWidth, nearness, PEEK, revealFrame } from './carouselMotion';
import { ChapterCardLight } from './chapterCardLight';

export interface ChapterCardContent {
  id: number;
  title: string;
  numberLabel: string;
  questionLabel: string;
  description: string;
  ariaLabel: string;
  image: ImageId;
}

interface ChapterCardProps {
  card: ChapterCardContent;
  /**
   * The card's place in the row. `index - position` is its distance from the middle, positive for
   * later cards.
   */
  index: number;
  /** The index that stands in the middle, and the one that trails behind it. */
  position: SharedValue<number>;
  lag: SharedValue<number>;
  /** A finger is on the carousel. */
  pressed: SharedValue<boolean>;
  /**
   * The width of the whole carousel, not of the card: on a stage of 390 the card is 310 wide.
   */
  stageWidth: number;
  /**
   * Plain React state, unlike the shared values: it decides the stacking order, and whether the
   * card is announced as a group with its label or marked as decorative.
   */
  active: boolean;
}

/**
 * Has to come first among the transforms, or the turn around the vertical axis would look flat.
 */
const PERSPECTIVE = 1100;
/**
 * Shared by two layers: a faint shadow that stays and a deep one that fades in towards the middle.
 * Only the opacity of the second is animated, not the shadow itself.
 */
const SHADOW = 'absolute inset-0 rounded-preface-card';

export function ChapterCard({ card, index, position, lag, pressed, stageWidth, active }: ChapterCardProps) {
  const width = cardWidth(stageWidth);
  const place = useAnimatedStyle(() => {
    // The move comes before the turns in the list below, so a card travels along the stage and
    // then turns about its own middle.
    const frame = cardFrame(index - position.get(), stageWidth);
    return {
      opacity: frame.opacity,
      transform: [
        { perspective: PERSPECTIVE },
        { translateX: frame.translateX },
        { rotateY: `${frame.rotateY}deg` },
        { rotateZ: `${frame.rotateZ}deg` },
        { scale: frame.scale },
      ],
    };
  });
  // Half a card away the deep shadow is at 0.5; from a whole card on it is gone.
  const lift = useAnimatedStyle(() => ({ opacity: nearness(index - position.get()) }));
  /** What stands on a card drifts outwards while the card is away from the middle. */
  const eyebrow = useAnimatedStyle(() => ({ transform: [{ translateX: (lag.get() - index) * 8 }] }));
  const title = useAnimatedStyle(() => wordStyle(index - lag.get(), 'title'));
  const description = useAnimatedStyle(() => wordStyle(index - lag.get(), 'description'));
  return (
    <AnimatedView
      {...(active ? { role: 'group', 'aria-label': card.ariaLabel } : DECORATIVE)}
      className="absolute inset-y-2"
      style={[{ left: PEEK, right: PEEK, zIndex: active ? 1 : 0 }, place]}
    >
      <View className={SHADOW} style={{ boxShadow: '0px 6px 8px rgba(0, 0, 0, 0.05)' }} />
      <AnimatedView className={SHADOW} style={[{ boxShadow: '0px 16px 22px rgba(0, 0, 0, 0.19)' }, lift]} />
      <View className="flex-1 overflow-hidden rounded-preface-card border border-border bg-card px-3.5 pt-5 pb-6">
        <ChapterCardLight index={index} position={position} lag={lag} width={width} />
        <AnimatedView className="flex-row items-center justify-center gap-2" style={eyebrow}>
          <Text className="font-sans-bold text-brand text-xs">{card.numberLabel}</Text>
          <View className="size-1 rounded-full bg-brand/38" />
          <Text className="font-sans-semibold text-muted-foreground text-xs">{card.questionLabel}</Text>
        </AnimatedView>
        <Plinth image={card.image} index={index} position={position} lag={lag} pressed={pressed} />
        <View className="items-center gap-2.5">
          <AnimatedView style={title}>
            <Text variant="heading" className="text-center" maxFontSizeMultiplier={TITLE_TYPE_SCALE}>
              {card.title}
            </Text>
          </AnimatedView>
          <AnimatedView style={description}>
            <Text
              className="text-center text-muted-foreground text-preface-body"
              maxFontSizeMultiplier={BODY_TYPE_SCALE}
            >
              {card.description}
            </Text>
          </AnimatedView>
        </View>
      </View>
    </AnimatedView>
  );
}

/**
 * Runs inside animated styles, hence the worklet mark. The sideways drift has the same direction
 * as the eyebrow's, but is shorter: 5 for a card's distance against 8.
 */
function wordStyle(lagDistance: number, word: 'title' | 'description') {
  'worklet';
  const { opacity, translateY } = revealFrame(lagDistance)[word];
  return { opacity, transform: [{ translateX: -lagDistance * 5 }, { translateY }] };
}

/**
 * The largest side of the square picture.
 */
const ART = 190;
/** Smaller than this, it says nothing. */
const LEAST_ART = 48;
/**
 * The size of the ellipse of shade on which the picture stands.
 */
const GROUND = { width: 132, height: 22 };
const GROUND_GAP = 22;
const FLOAT_MS = 3600;
const FLOAT_HEIGHT = 3;

type PlinthProps = Pick<ChapterCardProps, 'index' | 'position' | 'lag' | 'pressed'> & { image: ImageId };

/** The chapter's picture over its shadow, as large as there is room. In the middle of the stage it floats. */
function Plinth({ image, index, position, lag, pressed }: PlinthProps) {
  const ink = useTraineeColor('artwork-foreground');
  // Zero until the first layout. The size is then -44, below LEAST_ART, so nothing is drawn before
  // the room is known.
  const [room, setRoom] = useState(0);
  // A room of 300 gives the full 190, a room of 200 gives 156, and a room of 90 leaves 46, too
  // little to draw.
  const size = Math.min(ART, room - GROUND_GAP - GROUND.height);
  const phase = useSharedValue(0);
  useEffect(() => {
    // Runs evenly from 0 to 1 and starts over, without end and without turning back. The jump from
    // 1 to 0 is not seen, because the cosine below has the same value at both.
    phase.set(withRepeat(withTiming(1, { duration: FLOAT_MS, easing: Easing.linear }), -1));
  }, [phase]);

  const art = useAnimatedStyle(() => {
    const { scale, translateY } = revealFrame(index - lag.get()).art;
    // From 0 at phase 0 up to the full 3 at phase 0.5 and back to 0 at phase 1.
    const float = FLOAT_HEIGHT * (0.5 - 0.5 * Math.cos(2 * Math.PI * phase.get()));
    // The float is subtracted, so it lifts, and it is scaled by nearness, so a card that is away
    // rests. The picture drifts 16 for a card's distance, further than the words, and shrinks a
    // little under a finger.
    return {
      transform: [
        { translateX: (lag.get() - index) * 16 },
        { translateY: translateY - float * nearness(index - position.get()) },
        { scale: pressed.get() ? scale * 0.975 : scale },
      ],
    };
  });
  const ground = useAnimatedStyle(() => {
    // Taken from `position`, not from `lag`: the shade spreads and darkens with the card, whether
    // or not the picture has caught up.
    const near = nearness(index - position.get());
    return { opacity: 0.35 + 0.65 * near, transform: [{ scaleX: 0.78 + 0.22 * near }] };
  });
  // Fades to the same ink at zero alpha, so the edge keeps its hue.
  const shade = `radial-gradient(ellipse 50% 50% at 50% 50%, ${withAlpha(ink, 0.2)}, ${withAlpha(ink, 0)})`;
  return (
    <View
      {...DECORATIVE}
      className="min-h-0 flex-1 items-center justify-center"
      style={{ gap: GROUND_GAP }}
      onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}
    >
      {size >= LEAST_ART && (
        <>
          <AnimatedView className="z-10" style={art}>
            <ExpoImage
              source={IMAGE_CATALOG[image].source}
              contentFit="contain"
              style={{ width: size, height: size }}
            />
          </AnimatedView>
          <AnimatedView style={[GROUND, { backgroundImage: shade }, ground]} />
        </>
      )}
    </View>
  );
}
