import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { View } from 'react-native';
import { useAnimatedStyle } from 'react-native-reanimated';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { Icon } from '@/ui/kit/icon';
import { useTickMotion } from '@/ui/kit/useTickMotion';

/** Stands at the end of a row that is ticked, and keeps its room in one that isn't. */
export function TickMark({ ticked }: { ticked: boolean }) {
  const { size } = useTickMotion(ticked);
  const style = useAnimatedStyle(() => ({
    opacity: size.get(),
    transform: [{ scale: 0.6 + 0.4 * size.get() }],
  }));
  return (
    <View className="size-5 shrink-0">
      <AnimatedView style={style}>
        <Icon as={CheckIcon} size={20} weight="bold" className="text-brand" />
      </AnimatedView>
    </View>
  );
}
