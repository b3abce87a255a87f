import { createContext, type Ref, use, useRef } from 'react';
import {
  ScrollView,
  type ScrollViewInstance,
  type ScrollViewProps,
  StyleSheet,
  type ViewInstance,
} from 'react-native';
import { GestureDetector, useNativeGesture } from 'react-native-gesture-handler';
import { useAnimatedRef, useScrollOffset } from 'react-native-reanimated';
import { useSheetBodyHeightReport, useSheetDockHeight, useSheetFrame } from './sheetHeights';
import { SHEET_INSET, sheetScrollContentStyle } from './sheetMetrics';
import type { SheetMotion } from './sheetMotion';
import { useHeldScroll } from './useHeldScroll';

interface SheetScroll {
  motion: SheetMotion;
  /** The body stands in from the edges. A list reaches back out to them, so that nothing in it is cut at its sides. */
  inset: boolean;
}

export const SheetScrollContext = createContext<SheetScroll | null>(null);

/** How tall a body is if all that its list holds is to show, or nothing before everything is laid out. */
export function fittedHeight(frame: number, viewport: number, content: number): number | undefined {
  return frame > 0 && viewport > 0 && content > 0 ? content + frame - viewport : undefined;
}

const heightOf = (view?: ViewInstance | ScrollViewInstance | null) =>
  view?.getBoundingClientRect().height ?? 0;

interface SheetScrollViewProps extends ScrollViewProps {
  ref?: Ref<ScrollViewInstance>;
}

/** The body of a sheet that may be longer than the sheet. */
export function SheetScrollView({
  ref,
  style,
  contentContainerStyle,
  onContentSizeChange,
  onLayout,
  ...rest
}: SheetScrollViewProps) {
  const { motion = null, inset = false } = use(SheetScrollContext) ?? {};
  const frame = useSheetFrame();
  const report = useSheetBodyHeightReport();
  const dockHeight = useSheetDockHeight();
  const scroll = useAnimatedRef<ScrollViewInstance>();
  const contentHeight = useRef(0);

  useScrollOffset(scroll, motion?.scrolled);
  useHeldScroll(scroll, motion);
  const gesture = useNativeGesture({
    simultaneousWith: motion?.gesture,
    onBegin: () => {
      'worklet';
      motion?.touched.set(true);
    },
    onFinalize: () => {
      'worklet';
      motion?.touched.set(false);
    },
  });

  // Both heights are read now: those of the layout events belong to different moments while the sheet grows.
  const fit = () => {
    const height = fittedHeight(heightOf(frame?.current), heightOf(scroll.current), contentHeight.current);
    if (height !== undefined) report?.(height);
  };

  return (
    <GestureDetector gesture={gesture}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        overScrollMode="never"
        bounces={false}
        scrollEventThrottle={16}
        {...rest}
        ref={(view) => {
          scroll(view);
          if (typeof ref === 'function') return ref(view);
          if (ref) ref.current = view;
        }}
        style={[inset && styles.reaching, style]}
        contentContainerStyle={sheetScrollContentStyle(
          [inset && styles.inset, contentContainerStyle],
          report !== null,
          dockHeight,
        )}
        onContentSizeChange={(width, height) => {
          contentHeight.current = height;
          fit();
          onContentSizeChange?.(width, height);
        }}
        onLayout={(event) => {
          fit();
          onLayout?.(event);
        }}
      />
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  reaching: { marginHorizontal: -SHEET_INSET },
  inset: { paddingHorizontal: SHEET_INSET },
});
