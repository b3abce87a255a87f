/*
 * Draws the one toast held in the shell store, with its tone's icon and an optional action,
 * floating over the lower edge of the screen. Words, tone, action and the count of takeovers all
 * come from the store; the host keeps no state and sets no timer, so a toast goes when the store
 * lets go of its words or a takeover covers it. The outer view stays mounted without a toast, so
 * that the status region stands before words enter it and the leaving animation has a parent to
 * play in.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { WarningCircleIcon } from 'phosphor-react-native/src/icons/WarningCircle';
import { Platform, View } from 'react-native';
import { FadeIn, FadeOut, Keyframe, ReduceMotion } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useShellState } from '@/session/shell/shellState';
import { clearToast } from '@/session/shell/toasts';
import { useFocusedFoot } from '@/ui/chrome/footRegistry';
import { TAB_BAR_GAP } from '@/ui/chrome/pillMetrics';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { Icon } from '@/ui/kit/icon';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Panel } from '@/ui/kit/panel';
import { Pressable } from '@/ui/kit/press/pressable';
import { PASS_TOUCHES } from '@/ui/kit/press/touches';
import { Text } from '@/ui/kit/text/text';
import { useScheme } from '@/ui/kit/theme/useColors';

/**
 * Looked up by the store's tone and destructured even while no toast is shown, so a new tone needs
 * a row here.
 */
const TONES = {
  receipt: { icon: CheckIcon, ink: 'text-brand' },
  notice: { icon: InfoIcon, ink: 'text-muted-foreground' },
  failure: { icon: WarningCircleIcon, ink: 'text-destructive' },
};

const GAP = 8;
/**
 * Given to both the wrapper that casts the shadow and the panel inside it, so that their corners
 * match.
 */
const RADIUS = 19;

/**
 * Both the start of coming and the end of leaving: 12 lower, at nine tenths of the size and
 * invisible.
 */
const AWAY = { opacity: 0, transform: [{ translateY: 12 }, { scale: 0.9 }] };
const THERE = { opacity: 1, transform: [{ translateY: 0 }, { scale: 1 }] };
const MOVING = {
  entering: new Keyframe({ from: AWAY, to: THERE }).duration(220),
  exiting: new Keyframe({ from: THERE, to: AWAY }).duration(160),
};
/** A plain fade may stay where motion is reduced. */
const STILL = {
  entering: FadeIn.duration(120).reduceMotion(ReduceMotion.Never),
  exiting: FadeOut.duration(120).reduceMotion(ReduceMotion.Never),
};

/** Shows the app's toast above whatever is pinned to the foot of the screen in view. */
export function ToastHost() {
  const toast = useShellState((state) => state.toast);
  const toastTone = useShellState((state) => state.toastTone);
  const toastAction = useShellState((state) => state.toastAction);
  // A count, so the toast stays hidden until the last takeover has closed. It is only not drawn;
  // its words stay in the store.
  const isCovered = useShellState((state) => state.takeovers > 0);
  const { bottom } = useSafeAreaInsets();
  // The larger of the two, not their sum: with a foot of 80 and an inset plus gap of 40, `clear`
  // is 80 and the toast stands at 88.
  const clear = Math.max(useFocusedFoot(), bottom + TAB_BAR_GAP);
  const motion = useReducedMotionPref() ? STILL : MOVING;
  const { icon, ink } = TONES[toastTone];
  const scheme = useScheme();

  return (
    <View
      role="status"
      // Phones are told the words themselves, also where no toast is drawn.
      aria-live={Platform.OS === 'web' ? 'polite' : 'off'}
      className="absolute inset-x-5 z-50 items-center"
      style={[PASS_TOUCHES, { bottom: clear + GAP }]}
    >
      {toast && !isCovered && (
        <AnimatedView
          {...motion}
          // In a browser Reanimated pins it to where it came, also when a foot has risen under it since.
          className="web:static! web:h-auto! max-w-full shadow-floating-pill"
          style={{ borderRadius: RADIUS }}
        >
          <Panel
            radius={RADIUS}
            // Only in the dark does it need an edge against what it lies on.
            hairlineColor={scheme === 'dark' ? undefined : null}
            surfaceClassName="flex-row items-center gap-2 bg-card/85 px-4 py-2.5"
          >
            <Icon as={icon} preset="status" weight="bold" className={ink} />
            <Text className="shrink font-sans-medium text-xs">{toast}</Text>
            {toastAction && (
              <Pressable
                role="button"
                hitSlop={12}
                onPress={() => {
                  // Cleared first, as the action may show a toast of its own, which a later clear
                  // would take away. `toastAction` is this render's value, so it can still be run
                  // after the store has dropped it.
                  clearToast();
                  toastAction.run();
                }}
              >
                <Text className="font-sans-bold text-brand text-xs">{toastAction.label}</Text>
              </Pressable>
            )}
          </Panel>
        </AnimatedView>
      )}
    </View>
  );
}
