/*
 * Splits a list into a part that stays visible and a rest that folds with an animation. The hook
 * owns the slices and the expanded flag, the caller renders the rest inside FoldingRows, and
 * ShowMoreRow reports the press that flips the flag. FoldingRows animates one shared value between
 * 0 and 1 and keeps its children mounted until the closing animation has ended.
 */
import { CaretDownIcon } from 'phosphor-react-native/src/icons/CaretDown';
import { CaretUpIcon } from 'phosphor-react-native/src/icons/CaretUp';
import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { Icon } from '@/ui/kit/icon';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { PressRow } from '@/ui/kit/press/pressRow';
import { Text } from '@/ui/kit/text/text';

/** What a folded list shows. */
const COLLAPSED_COUNT = 6;
const FOLD = { duration: 340, easing: Easing.inOut(Easing.ease) };

/** A list that shows its first few entries, and the rest on demand: at once where the trainee has answered among them. */
export function useCollapsibleList<Item>(items: readonly Item[], isAnswered: (item: Item) => boolean) {
  const rest = items.slice(COLLAPSED_COUNT);
  // Evaluated on the first render only: answering a hidden entry later doesn't open the list, nor
  // does clearing one close it.
  const [expanded, setExpanded] = useState(() => rest.some(isAnswered));
  return {
    first: items.slice(0, COLLAPSED_COUNT),
    rest,
    expanded,
    toggle: () => setExpanded(!expanded),
  };
}

/** Folds its rows in and out; what stands below glides along. */
export function FoldingRows({ open, children }: { open: boolean; children: ReactNode }) {
  const still = useReducedMotionPref();
  // Lags behind `open` on the way out, so the rows stay mounted while they shrink. With reduced
  // motion no animation callback comes, hence the unmount during render.
  const [drawn, setDrawn] = useState(open);
  if (open && !drawn) setDrawn(true);
  if (!open && drawn && still) setDrawn(false);

  const height = useSharedValue(0);
  const share = useSharedValue(open ? 1 : 0);
  useEffect(() => {
    const target = open ? 1 : 0;
    if (still) share.set(target);
    else {
      share.set(
        withTiming(target, FOLD, (finished) => {
          // An interrupted animation reports false, so rows reopened halfway are not removed.
          if (finished && !open) scheduleOnRN(setDrawn, false);
        }),
      );
    }
  }, [open, still, share]);

  // Fully open, the height is auto, so the rows may still grow; at a share of 0.5, rows measured
  // at 300 get 150.
  const style = useAnimatedStyle(() => ({
    height: share.get() === 1 ? 'auto' : height.get() * share.get(),
    opacity: share.get(),
  }));
  return (
    drawn && (
      <AnimatedView className="overflow-hidden" style={style}>
        <View className="shrink-0" onLayout={({ nativeEvent }) => height.set(nativeEvent.layout.height)}>
          {children}
        </View>
      </AnimatedView>
    )
  );
}

interface ShowMoreRowProps {
  label: string;
  expanded: boolean;
  onPress: () => void;
  testID: string;
}

export const ShowMoreRow = ({ label, expanded, onPress, testID }: ShowMoreRowProps) => (
  <PressRow
    testID={testID}
    accessibilityLabel={label}
    accessibilityState={{ expanded }}
    className="h-12 flex-row items-center gap-3 px-4"
    onPress={onPress}
  >
    <Text className="min-w-0 flex-1 font-sans-medium text-brand text-food-cell">{label}</Text>
    <Icon as={expanded ? CaretUpIcon : CaretDownIcon} preset="field" weight="bold" className="text-brand" />
  </PressRow>
);
