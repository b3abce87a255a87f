/*
 * Fills the sheet with the figure, as a 3D scene or a video, and lays a loader, two gradients and
 * the title over it. Both kinds of player get `playing` and the shared `place`, and report when
 * they are ready or have failed. `ready` fades the figure in and sends the loader away. `raised`
 * lifts the figure and the loader, while the title and the gradients stay where they are.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { type ComponentProps, useEffect } from 'react';
import { View } from 'react-native';
import { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { withUniwind } from 'uniwind';
import { MOVEMENT_COPY, muscleLine } from '@/domain/exercises/movementCopy';
import type { MovementGuide } from '@/domain/exercises/movementGuide';
import { useSharedState } from '@/platform/sharedState';
import { SteeredVideo } from '@/platform/steeredVideo';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { Pressable } from '@/ui/kit/press/pressable';
import { useIsCovered } from '@/ui/kit/sheets/sheetHost';
import { Text } from '@/ui/kit/text/text';
import { toTransparent } from '@/ui/kit/theme/colorText';
import { useSemanticColor } from '@/ui/kit/theme/useColors';
import { ExerciseMovementBloom } from './exerciseMovementBloom';
import { ExerciseMovementLoader } from './exerciseMovementLoader';
import { FIGURE_FADE_MS } from './measures';
import type { ExerciseMovement } from './useExerciseMovement';
import type { MovementDock } from './useMovementDock';

/**
 * `LinearGradient` comes from another library; the wrapper lets it take `className`.
 */
const Gradient = withUniwind(LinearGradient);
const ACTIVATE = [{ name: 'activate' }];

interface ExerciseMovementStageProps {
  guide: MovementGuide;
  movement: ExerciseMovement;
  /** How far the steps have slid up. */
  raised: MovementDock['raised'];
  panelHeight: number;
}

/** The moving exercise, over the whole sheet. It makes room for the steps that slide up beneath it. */
export function ExerciseMovementStage({ guide, movement, raised, panelHeight }: ExerciseMovementStageProps) {
  // The viewer is keyed by its `modelUri`, so another model gets a fresh viewer and inherits
  // nothing from the last one.
  const { scene, videoUri, ready, place, togglePlaying } = movement;
  const isCovered = useIsCovered();
  // Being covered holds the figure without touching `movement.playing`, so it goes on by itself
  // once it is uncovered. The video also waits for `ready`, or it would run on unseen behind the
  // loader.
  const playing = movement.playing && !isCovered;
  // Half the panel's height keeps the figure in the middle of the space left above: a panel of 400
  // lifts it by 200.
  const lift = useAnimatedStyle(() => ({
    transform: [{ translateY: (-raised.get() * panelHeight) / 2 }],
  }));
  // Starts at 0, so the figure is mounted unseen and can load and draw before it appears. Leaving
  // it out until `ready` wouldn't work, since the player itself reports that.
  const shown = useSharedValue(0);
  useEffect(() => {
    shown.set(withTiming(ready ? 1 : 0, { duration: FIGURE_FADE_MS }));
  }, [ready, shown]);
  const appear = useAnimatedStyle(() => ({ opacity: shown.get() }));

  // The gradients end in this colour's own transparent form. The plain `transparent` is a black
  // without opacity and could darken the blend.
  const ground = useSemanticColor('card');
  const muscles = muscleLine(guide.primaryMuscles, guide.secondaryMuscles);
  return (
    <View className="absolute inset-0 overflow-hidden">
      <ExerciseMovementBloom />
      <AnimatedView className="absolute inset-0" style={lift}>
        <AnimatedView
          accessible
          role="img"
          aria-label={MOVEMENT_COPY.modelLabel(guide.nameHe)}
          accessibilityHint={MOVEMENT_COPY.pausePlay}
          accessibilityActions={ACTIVATE}
          onAccessibilityAction={togglePlaying}
          className="absolute inset-0"
          style={appear}
        >
          {scene && (
            <scene.Viewer
              key={scene.modelUri}
              modelUri={scene.modelUri}
              room={scene.room}
              camera={scene.camera}
              playing={playing}
              place={place}
              onTogglePlaying={togglePlaying}
              onLoaded={movement.onReady}
              onFailed={movement.onModelFailed}
            />
          )}
          {videoUri && (
            <Pressable className="flex-1" onPress={togglePlaying}>
              <PlacedVideo
                uri={videoUri}
                playing={playing && ready}
                place={place}
                onReady={movement.onReady}
                onFailed={movement.onVideoFailed}
              />
            </Pressable>
          )}
        </AnimatedView>
        <ExerciseMovementLoader visible={!ready} />
      </AnimatedView>
      <Gradient
        className="pointer-events-none absolute inset-x-0 top-0 h-3/10"
        colors={[ground, toTransparent(ground)]}
      />
      <Gradient
        className="pointer-events-none absolute inset-x-0 bottom-0 h-3/10"
        colors={[toTransparent(ground), ground]}
      />
      <View className="absolute inset-x-0 top-0 gap-1 px-5 pe-20 pt-5">
        <Text role="heading" numberOfLines={2} className="font-sans-semibold text-xl">
          {guide.nameHe}
        </Text>
        {muscles && (
          <Text numberOfLines={2} className="text-foreground/75 text-sm">
            {muscles}
          </Text>
        )}
      </View>
    </View>
  );
}

/**
 * Leaves out the two props that `PlacedVideo` fills from `place`.
 */
type PlacedVideoProps = Omit<ComponentProps<typeof SteeredVideo>, 'progress' | 'onProgress'> & {
  place: ExerciseMovement['place'];
};

/**
 * Follows `place` in a component of its own, so that the stage doesn't render at every step of the
 * video. The video's progress is written to the same `place` that the scrub track shows, which
 * keeps the two together.
 */
const PlacedVideo = ({ place, ...props }: PlacedVideoProps) => (
  <SteeredVideo {...props} progress={useSharedState(place)} onProgress={place.set} />
);
