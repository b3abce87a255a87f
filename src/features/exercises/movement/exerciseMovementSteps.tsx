import { View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { Sealed } from '@/ui/kit/sealed';
import { SheetScrollView } from '@/ui/kit/sheets/sheetScrollView';
import { ExerciseHowToSteps } from './exerciseHowToSteps';
import type { MovementDock } from './useMovementDock';

interface ExerciseMovementStepsProps {
  open: boolean;
  steps: readonly string[];
  dock: MovementDock;
  height: number;
}

/** The steps, on a panel that slides up over the stage. */
export function ExerciseMovementSteps({ open, steps, dock, height }: ExerciseMovementStepsProps) {
  const { raised, edgeGesture } = dock;
  const slide = useAnimatedStyle(() => ({ transform: [{ translateY: (1 - raised.get()) * height }] }));
  return (
    <AnimatedView
      className="absolute inset-x-0 bottom-0 overflow-hidden rounded-t-3xl bg-card/95"
      style={[{ height }, slide]}
    >
      <Sealed when={!open} className="flex-1">
        <GestureDetector gesture={edgeGesture}>
          <View className="h-3.5" />
        </GestureDetector>
        {/* On a phone the sheet would move under the finger in place of any other list. */}
        <SheetScrollView showsVerticalScrollIndicator={false} contentContainerClassName="px-5 pt-1.5">
          <ExerciseHowToSteps lines={steps} />
        </SheetScrollView>
      </Sealed>
    </AnimatedView>
  );
}
