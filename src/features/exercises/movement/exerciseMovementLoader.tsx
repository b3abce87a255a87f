/*
 * Draws pulsing placeholder shapes and a shimmering line of text in the middle of the stage, and
 * fades them out when `visible` turns false.
 */
import { View } from 'react-native';
import { FadeOut } from 'react-native-reanimated';
import { MOVEMENT_COPY } from '@/domain/exercises/movementCopy';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { Skeleton } from '@/ui/kit/skeleton';
import { ShimmerText } from '@/ui/kit/text/shimmerText';
import { useSemanticColor } from '@/ui/kit/theme/useColors';
import { FIGURE_FADE_MS } from './measures';

/** Stands on the stage until the figure does. */
export function ExerciseMovementLoader({ visible }: { visible: boolean }) {
  const ink = useSemanticColor('muted-foreground');
  // Returning null unmounts the animated view, and that starts its `exiting` fade. It lasts
  // `FIGURE_FADE_MS`, as long as the stage takes to fade the figure in, so the one gives way to
  // the other.
  if (!visible) return null;
  return (
    <AnimatedView
      exiting={FadeOut.duration(FIGURE_FADE_MS)}
      className="pointer-events-none absolute inset-0 items-center justify-center"
    >
      <View accessible role="progressbar" aria-label={MOVEMENT_COPY.loading} className="items-center gap-3">
        <Skeleton pulse className="size-16 rounded-2xl" />
        <Skeleton pulse className="h-24 w-44 rounded-3xl" />
        <Skeleton pulse className="h-2 w-64" />
        <ShimmerText color={ink} className="mt-2 text-sm">
          {MOVEMENT_COPY.loading}
        </ShimmerText>
      </View>
    </AnimatedView>
  );
}
