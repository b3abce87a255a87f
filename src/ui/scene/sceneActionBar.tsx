/*
 * Draws a large rounded bar with a title, an optional detail and a round badge that holds a mark
 * or, while busy, a spinner. It handles no touches: its owner writes the press progress into a
 * shared value, and the bar scales from that. The ground picks a matching set of colours, and the
 * fades of the words come from the scene's motion, so in a turning scene they wait for the same
 * beat as the picture.
 */
import { CaretLeftIcon } from 'phosphor-react-native/src/icons/CaretLeft';
import { PlayIcon } from 'phosphor-react-native/src/icons/Play';
import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { View } from 'react-native';
import { type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { Panel } from '@/ui/kit/panel';
import { Spinner } from '@/ui/kit/spinner';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { useSceneMotion } from './sceneMotion';

export interface SceneAction {
  /**
   * Also the key of the block of words: a new title fades the old block out and a new one in,
   * while a change of the detail alone swaps the text in place.
   */
  title: string;
  /**
   * Null leaves out the whole second line, and the sparkle with it.
   */
  detail: string | null;
  mark: 'play' | 'caret';
  /** The coach recommends it. */
  sparkle?: boolean;
}

/** What the button does is never cut, on a narrow phone with large text neither. */
const SMALLEST_FIT = 0.6;
/**
 * A full press of 1 gives a scale of 0.97, half a press 0.985.
 */
const PRESS_SCALE_DIP = 0.03;
const RADIUS = 30;

/** On pictures the bar is white in both schemes. */
const GROUNDS = {
  picture: {
    surface: 'bg-brand-gradient-foreground/90',
    ink: 'text-artwork-foreground',
    badge: 'bg-artwork-foreground',
    mark: 'text-brand-gradient-foreground',
  },
  page: {
    surface: 'bg-primary',
    ink: 'text-primary-foreground',
    badge: 'bg-primary-foreground',
    mark: 'text-primary',
  },
};

export interface SceneActionBarProps {
  action: SceneAction;
  ground?: keyof typeof GROUNDS;
  /** 0 to 1. */
  pressed: SharedValue<number>;
  busy?: boolean;
}

/** The large bar of an action on a painted scene. Whoever places it takes the touches. */
export function SceneActionBar({ action, ground = 'picture', pressed, busy = false }: SceneActionBarProps) {
  // With reduced motion the hook returns neither of these, so both are undefined and the words
  // change without a fade.
  const { wordsIn, wordsOut } = useSceneMotion();
  // The shared value is read inside the animated style, so a press changes the scale without
  // rendering the component again.
  const sunk = useAnimatedStyle(() => ({ transform: [{ scale: 1 - PRESS_SCALE_DIP * pressed.get() }] }));
  const { title, detail, mark, sparkle } = action;
  // `mark` is a shape in the action but a colour class in the ground, hence the new name for the
  // second.
  const { surface, ink, badge, mark: markColor } = GROUNDS[ground];
  // The title stays on one line by shrinking, at the least to 0.6 of its size; the detail keeps
  // its size and may wrap to two lines.
  return (
    <AnimatedView testID="scene-action-bar" className="pointer-events-none" style={sunk}>
      <Panel radius={RADIUS} hairlineColor={null} surfaceClassName={surface}>
        <View className="min-h-18 flex-row items-center gap-3 py-2 ps-6 pe-3">
          <AnimatedView key={title} entering={wordsIn} exiting={wordsOut} className="min-w-0 flex-1">
            <Text
              numberOfLines={1}
              adjustsFontSizeToFit
              minimumFontScale={SMALLEST_FIT}
              maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
              className={cn('font-sans-bold text-screen-title', ink)}
            >
              {title}
            </Text>
            {detail && (
              <View className="flex-row items-center gap-1">
                {sparkle && (
                  <Icon as={SparkleIcon} size={12} weight="fill" className={cn(ink, 'opacity-80')} />
                )}
                <Text
                  numberOfLines={2}
                  maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
                  className={cn('shrink text-row-subtitle opacity-80', ink)}
                >
                  {detail}
                </Text>
              </View>
            )}
          </AnimatedView>
          <View className={cn('size-11 items-center justify-center rounded-full', badge)}>
            {busy ? (
              <Spinner size="small" className={markColor} />
            ) : (
              <Icon
                as={mark === 'play' ? PlayIcon : CaretLeftIcon}
                size={18}
                weight={mark === 'play' ? 'fill' : 'bold'}
                className={markColor}
              />
            )}
          </View>
        </View>
      </Panel>
    </AnimatedView>
  );
}
