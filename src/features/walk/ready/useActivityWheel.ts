import { useEffect } from 'react';
import { usePanGesture } from 'react-native-gesture-handler';
import { useSharedValue, withSpring } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { ACTIVITY_MODES, type ActivityMode } from '@/domain/walks/activityModes';
import { selectionTick } from '@/ui/kit/press/haptics';
import { landing, resist, SLOT } from './wheelSteps';

const WHEEL_SPRING = { dampingRatio: 0.72, duration: 850 };
const REACH = 24;

interface ActivityWheelOptions {
  value: ActivityMode;
  disabled: boolean;
  onSelect: (mode: ActivityMode) => void;
}

/** The activities on a wheel that a finger turns; `wheel` is its place, 0 for the first one upright. */
export function useActivityWheel({ value, disabled, onSelect }: ActivityWheelOptions) {
  const chosen = ACTIVITY_MODES.indexOf(value);
  const wheel = useSharedValue(chosen);
  const grabbedAt = useSharedValue(chosen);
  useEffect(() => wheel.set(withSpring(chosen, WHEEL_SPRING)), [wheel, chosen]);

  const commit = (place: number) => {
    const mode = ACTIVITY_MODES[place];
    if (!mode || mode === value) return;
    selectionTick();
    onSelect(mode);
  };
  const pan = usePanGesture({
    enabled: !disabled,
    activeOffsetX: [-REACH, REACH],
    failOffsetY: [-REACH, REACH],
    onBegin: () => {
      'worklet';
      grabbedAt.set(wheel.get());
    },
    onUpdate: ({ translationX }) => {
      'worklet';
      wheel.set(resist(grabbedAt.get() + translationX / SLOT));
    },
    onDeactivate: ({ velocityX }) => {
      'worklet';
      const place = landing(wheel.get(), grabbedAt.get(), velocityX);
      wheel.set(withSpring(place, { ...WHEEL_SPRING, velocity: velocityX / SLOT }));
      scheduleOnRN(commit, place);
    },
    onFinalize: ({ canceled }) => {
      'worklet';
      if (canceled) wheel.set(withSpring(chosen, WHEEL_SPRING));
    },
  });
  return { pan, wheel };
}
