/*
 * Wraps the drawn action bar in a pressable. The pressable takes the touches and owns the press
 * progress; touching drives that shared value to 1, letting go drives it back to 0, and the bar
 * scales by it.
 */
import { useSharedValue, withSpring } from 'react-native-reanimated';
import { PRESS_SPRING, useReducedMotionPref } from '@/ui/kit/motion';
import { impactLight } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { type SceneAction, SceneActionBar, type SceneActionBarProps } from './sceneActionBar';

interface LobbyPillProps extends Pick<SceneActionBarProps, 'ground' | 'busy'> {
  content: SceneAction;
  onPress: () => void;
  testID: string;
  className?: string;
}

/** The large button of the tab. */
export function LobbyPill({ content, onPress, testID, ground, busy = false, className }: LobbyPillProps) {
  const still = useReducedMotionPref();
  const pressed = useSharedValue(0);
  // With reduced motion the value jumps to its target instead of springing there.
  const press = (target: 0 | 1) => pressed.set(still ? target : withSpring(target, PRESS_SPRING));
  // A null or empty detail is filtered out, so the label is then the title alone, with no trailing
  // comma.
  return (
    <Pressable
      testID={testID}
      role="button"
      aria-label={[content.title, content.detail].filter(Boolean).join(', ')}
      aria-busy={busy}
      className={className}
      onPressIn={() => press(1)}
      onPressOut={() => press(0)}
      onPress={() => {
        if (busy) return;
        impactLight();
        onPress();
      }}
    >
      <SceneActionBar action={content} ground={ground} pressed={pressed} busy={busy} />
    </Pressable>
  );
}
