import { type Ref, use, useImperativeHandle, useRef } from 'react';
import {
  Platform,
  ScrollView,
  type ScrollViewInstance,
  type ScrollViewProps,
  StyleSheet,
  type ViewInstance,
} from 'react-native';
import { GestureDetector, useNativeGesture } from 'react-native-gesture-handler';
import { useAnimatedRef, useScrollOffset } from 'react-native-reanimated';
import { SheetBodyContext } from './sheetHeights';
import { SHEET_INSET, sheetScrollContentStyle } from './sheetMetrics';
import { useHeldScroll } from './useHeldScroll';

/** How tall a body is if all that its list holds is to show, or nothing before everything is laid out. */
function fittedHeight(frame: number, viewport: number, content: number): number | undefined {
  return frame > 0 && viewport > 0 && content > 0 ? content + frame - viewport : undefined;
}

const heightOf = (view?: ViewInstance | ScrollViewInstance | null) =>
  view?.getBoundingClientRect().height ?? 0;

/** Browsers scroll by keyboard what can have the focus. */
const BY_KEYBOARD = Platform.OS === 'web' && { tabIndex: 0 as const };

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
  const { frame, report = null, dockHeight = 0, inset = false, motion = null } = use(SheetBodyContext) ?? {};
  const scroll = useAnimatedRef<ScrollViewInstance>();
  useImperativeHandle<ScrollViewInstance | null, ScrollViewInstance | null>(ref, () => scroll.current);
  const contentHeight = useRef(0);

  useScrollOffset(scroll, motion?.scrolled);
  useHeldScroll(scroll, motion);
  const touched = motion?.touched;
  const gesture = useNativeGesture({
    // A phone would stop the list, and move the sheet, as soon as the finger is past the edge.
    shouldCancelWhenOutside: false,
    simultaneousWith: motion?.gesture,
    onBegin: () => {
      'worklet';
      touched?.set(true);
    },
    onFinalize: () => {
      'worklet';
      touched?.set(false);
    },
  });

  // Both heights are read now: those of the layout events belong to different moments while the sheet grows.
  const measure = () => {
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
        {...BY_KEYBOARD}
        {...rest}
        ref={scroll}
        style={[inset && styles.reaching, style]}
        contentContainerStyle={sheetScrollContentStyle(
          [inset && styles.inset, contentContainerStyle],
          report !== null,
          dockHeight,
        )}
        onContentSizeChange={(width, height) => {
          contentHeight.current = height;
          measure();
          onContentSizeChange?.(width, height);
        }}
        onLayout={(event) => {
          measure();
          onLayout?.(event);
        }}
      />
    </GestureDetector>
  );
}

const styles = StyleSheet.create({
  // Out to the sheet's edges, so that nothing in the list is cut at its sides.
  reaching: { marginHorizontal: -SHEET_INSET },
  inset: { paddingHorizontal: SHEET_INSET },
});
