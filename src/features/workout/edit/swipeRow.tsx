import { TrashIcon } from 'phosphor-react-native/src/icons/Trash';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import { useAnimatedStyle, useSharedValue, withSpring, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { Icon } from '@/ui/kit/icon';
import { SNAP_SPRING } from '@/ui/kit/motion';
import { selectionTick } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';
import { isFar, OPEN_WIDTH, swipedTo, swipeEnd } from './swipeRules';

const EXIT = { duration: 170 };
const COLLAPSE = { duration: 240 };
const BEYOND = 20;
/** The buttons trail after a row that is dragged further. */
const DRIFT = 0.35;

/** Unseen under a row in its place, yet there for screen readers: phones keep from them what has no opacity. */
const HEARD_ONLY = 0.01;

interface SwipeRowProps {
  /** Of the button that shows beneath. */
  label: string;
  /** What it deletes, for those who can't see where the button lies. */
  what: string;
  /** Opened by a swipe: one row of a list is at a time. */
  open: boolean;
  onOpenChange: (open: boolean) => void;
  /** The row has left. */
  onDelete: () => void;
  /** Of the controls at the row's end, from which no swipe starts. */
  endWidth: number;
  children: ReactNode;
}

/** A row that is swiped to either side to delete it: a short way asks, a long one does it. */
export function SwipeRow({ label, what, open, onOpenChange, onDelete, endWidth, children }: SwipeRowProps) {
  const [{ width, height }, setSize] = useState({ width: 360, height: 56 });
  const x = useSharedValue(0);
  const start = useSharedValue(0);
  /** 1 until the row closes up for good. */
  const presence = useSharedValue(1);
  /** Nothing brings it back. */
  const leaving = useSharedValue(false);

  const latest = useRef(onDelete);
  useEffect(() => {
    latest.current = onDelete;
  });
  // The rows before it may have gone while it left.
  const left = () => latest.current();

  const leave = (side: number) => {
    'worklet';
    if (leaving.get()) return;
    leaving.set(true);
    const gone = () => {
      'worklet';
      scheduleOnRN(left);
    };
    const closeUp = () => {
      'worklet';
      presence.set(withTiming(0, COLLAPSE, gone));
    };
    x.set(withTiming(side * (width + BEYOND), EXIT, closeUp));
  };

  useEffect(() => {
    if (!open && !leaving.get()) x.set(withSpring(0, SNAP_SPRING));
  }, [open, x, leaving]);

  const gesture = usePanGesture({
    // What stands at the row's end is pressed, and held.
    hitSlop: { right: 0, width: open ? width : width - endWidth },
    activeOffsetX: [-8, 8],
    failOffsetY: [-10, 10],
    onActivate: () => {
      'worklet';
      start.set(x.get());
    },
    onUpdate: ({ translationX }) => {
      'worklet';
      if (leaving.get()) return;
      const next = swipedTo(start.get() + translationX, width);
      if (isFar(next) && !isFar(x.get())) scheduleOnRN(selectionTick);
      x.set(next);
    },
    onDeactivate: ({ velocityX, canceled }) => {
      'worklet';
      if (leaving.get()) return;
      const { gone, rest } = swipeEnd(x.get(), velocityX);
      if (gone && !canceled) return leave(Math.sign(x.get()));
      x.set(withSpring(rest, { ...SNAP_SPRING, velocity: velocityX }));
      scheduleOnRN(onOpenChange, rest !== 0);
    },
  });

  const place = useAnimatedStyle(() => ({ transform: [{ translateX: x.get() }] }));
  const room = useAnimatedStyle(() =>
    presence.get() < 1 ? { height: height * presence.get(), opacity: presence.get() } : {},
  );
  const ground = useAnimatedStyle(() => {
    const beyond = Math.max(0, Math.abs(x.get()) - OPEN_WIDTH);
    return {
      opacity: x.get() === 0 ? HEARD_ONLY : 1,
      transform: [{ translateX: Math.sign(x.get()) * beyond * DRIFT }],
    };
  });
  const remove = () => leave(x.get() < 0 ? -1 : 1);
  return (
    <AnimatedView className="overflow-hidden" style={room}>
      <AnimatedView className="absolute inset-0 flex-row justify-between bg-destructive" style={ground}>
        <DeleteButton label={label} what={what} onPress={remove} />
        {/* The row uncovers either side. */}
        <View {...(!open && DECORATIVE)}>
          <DeleteButton label={label} what={what} onPress={remove} />
        </View>
      </AnimatedView>
      <GestureDetector gesture={gesture}>
        {/* The gesture would keep browsers from scrolling. */}
        <AnimatedView
          className="web:touch-pan-y!"
          style={place}
          onLayout={({ nativeEvent }) => setSize(nativeEvent.layout)}
        >
          {children}
          {open && (
            // A tap closes the row again, and presses nothing on it.
            <Pressable
              role="button"
              aria-label={t('common:actions.cancel')}
              className="absolute inset-0"
              onPress={() => onOpenChange(false)}
            />
          )}
        </AnimatedView>
      </GestureDetector>
    </AnimatedView>
  );
}

interface DeleteButtonProps {
  label: string;
  what: string;
  onPress: () => void;
}

const DeleteButton = ({ label, what, onPress }: DeleteButtonProps) => (
  <Pressable
    role="button"
    aria-label={`${label}: ${what}`}
    className="h-full items-center justify-center gap-0.5 active:opacity-70"
    style={{ width: OPEN_WIDTH }}
    onPress={onPress}
  >
    <Icon as={TrashIcon} preset="utility" className="text-destructive-foreground" />
    <Text className="font-sans-semibold text-2xs text-destructive-foreground">{label}</Text>
  </Pressable>
);
