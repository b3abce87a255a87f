/*
 * Covers the screen with a transparent modal whose content fades in over a blurred or plain
 * background, with the answers in a footer. The caller mounts it to show it and unmounts it to
 * close it, since the modal is always visible while rendered.
 */
import { BlurView } from 'expo-blur';
import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { Easing, FadeIn } from 'react-native-reanimated';
import { takeSystemBack } from '@/platform/systemBack';
import { FlowFooter } from '@/ui/chrome/flowFooter';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { useReducedMotionPref, useReduceTransparency } from '@/ui/kit/motion';
import { useScheme } from '@/ui/kit/theme/useColors';

/**
 * The modal's own animation is switched off, so this fade is the only entrance; with reduced
 * motion there is none.
 */
const COMES = FadeIn.duration(500).easing(Easing.bezier(0.32, 0.72, 0, 1));

interface BlurTakeoverProps {
  children: ReactNode;
  /** The answers. */
  footer: ReactNode;
  /** The phone's own back, or Escape. */
  onRequestClose: () => void;
}

/** A question that takes the whole screen, with what it is about still shining through. */
export function BlurTakeover({ children, footer, onRequestClose }: BlurTakeoverProps) {
  // Lets the effect below register once and still call the newest onRequestClose, without listing
  // it as a dependency.
  const goBack = useEffectEvent(onRequestClose);
  // Whatever takeSystemBack returns becomes the effect's cleanup, run when the takeover unmounts.
  useEffect(() => takeSystemBack(goBack), []);
  const still = useReducedMotionPref();
  const scheme = useScheme();
  const opaque = useReduceTransparency();
  return (
    <Modal transparent visible animationType="none" onRequestClose={onRequestClose}>
      <AnimatedView entering={still ? undefined : COMES} className="flex-1">
        {opaque ? (
          <View className="absolute inset-0 bg-background" />
        ) : (
          <BlurView intensity={28} tint={scheme} style={StyleSheet.absoluteFill} />
        )}
        <View className="absolute inset-0 bg-background/85" />
        <View className="flex-1 px-6 pb-40">{children}</View>
        <FlowFooter>{footer}</FlowFooter>
      </AnimatedView>
    </Modal>
  );
}
