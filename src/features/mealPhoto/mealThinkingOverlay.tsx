import { useWindowDimensions, View } from 'react-native';
import { useShellState } from '@/session/shell/shellState';
import { PASS_TOUCHES } from '@/ui/kit/press/touches';
import { MealThinkingScreen } from '@/ui/meal/mealThinkingScreen';

/** Over the whole app while a meal that was told in words is being logged. */
export function MealThinkingOverlay() {
  const { width, height } = useWindowDimensions();
  const errand = useShellState(({ thinking }) => thinking);
  return (
    <View className="absolute top-0 left-0" style={[PASS_TOUCHES, { width, height }]}>
      <MealThinkingScreen
        mode="logging"
        at={errand?.at ?? 0}
        sentence={errand?.sentence ?? null}
        visible={errand !== null}
      />
    </View>
  );
}
