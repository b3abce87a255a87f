import { ScrollView, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { Sealed } from '@/ui/kit/sealed';
import { ExerciseHowToSteps } from './exerciseHowToSteps';
import type { MovementDock } from './useMovementDock';

interface ExerciseMovementStepsProps {
  open: boolean;
  steps: readonly string[];
  dock: MovementDock;
  height: number;
  bottomInset: number;
}

/** The steps, on a panel that slides up over the stage. */
export function ExerciseMovementSteps({
  open,
  steps,
  dock,
  height,
  bottomInset,
}: ExerciseMovementStepsProps) {
  const { dock: place, edgeGesture } = dock;
  const slide = useAnimatedStyle(() => ({ transform: [{ translateY: (1 - place.get()) * height }] }));
  return (
    <AnimatedView
      className="absolute inset-x-0 bottom-0 overflow-hidden rounded-t-3xl bg-card/95"
      style={[{ height }, slide]}
    >
      <Sealed when={!open} className="flex-1">
        <GestureDetector gesture={edgeGesture}>
          <View className="h-3.5" />
        </GestureDetector>
        <ScrollView
          showsVerticalScrollIndicator={false}
          contentContainerClassName="px-5 pt-1.5"
          contentContainerStyle={{ paddingBottom: bottomInset + 12 }}
        >
          <ExerciseHowToSteps lines={steps} />
        </ScrollView>
      </Sealed>
    </AnimatedView>
  );
}
