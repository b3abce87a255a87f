import { Portal } from '@rn-primitives/portal';
import { type ReactNode, useId, useRef, useState } from 'react';
import { Platform, Pressable as PlatformPressable, ScrollView, View, type ViewInstance } from 'react-native';
import { FadeIn } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ScopedTheme } from 'uniwind';
import { AnimatedView } from './animatedViews';
import { cn } from './classList';
import { CONTROL_DIRECTIONS, type Direction } from './controlDirection';
import { LTR_LAYOUT_STYLE } from './direction';
import { type Frame, groundAround, placeList } from './listPlacement';
import { PASS_TOUCHES } from './press/touches';
import { TextScaleProvider, useTextScaleSurface } from './text/textScale';
import { useScheme } from './theme/useColors';
import { useWayOut } from './useWayOut';

export const measureFrame = (view: ViewInstance | null, take: (frame: Frame) => void) =>
  view?.measureInWindow((x, y, width, height) => take({ x, y, width, height }));

interface FloatingListProps {
  /** Where the control stands to which the list belongs. */
  anchor: Frame;
  onClose: () => void;
  children: ReactNode;
  direction?: Direction;
  /** What can be touched beneath the list all the while, and closes it by itself. */
  reachable?: Frame;
  /** Where the list opens, instead of over the whole app. */
  portalHost?: string;
  className?: string;
  testID?: string;
}

/** A list that lies over the screen at its control, until something beside it is pressed. */
export function FloatingList({ portalHost, ...list }: FloatingListProps) {
  const scheme = useScheme();
  const surface = useTextScaleSurface();
  return (
    <Portal name={useId()} hostName={portalHost}>
      {/* What a portal draws has lost the contexts of its caller. */}
      <ScopedTheme theme={scheme}>
        <TextScaleProvider value={surface}>
          <List {...list} />
        </TextScaleProvider>
      </ScopedTheme>
    </Portal>
  );
}

function List({
  anchor,
  onClose,
  children,
  direction = 'rtl',
  reachable,
  className,
  testID,
}: Omit<FloatingListProps, 'portalHost'>) {
  const insets = useSafeAreaInsets();
  const overlay = useRef<ViewInstance>(null);
  const [ground, setGround] = useState<Frame | null>(null);
  // In a browser, the finger that held the list open "clicks" on the ground when it lifts.
  const touched = useRef(Platform.OS !== 'web');
  useWayOut(overlay, true, onClose);
  const { view } = CONTROL_DIRECTIONS[direction];
  return (
    <View
      ref={overlay}
      tabIndex={-1}
      className="absolute inset-0 z-50 web:outline-none"
      style={[LTR_LAYOUT_STYLE, PASS_TOUCHES]}
      onLayout={() => measureFrame(overlay.current, setGround)}
    >
      {groundAround(reachable, ground).map((style) => (
        <PlatformPressable
          key={JSON.stringify(style)}
          className="absolute web:cursor-auto"
          style={style}
          accessible={false}
          tabIndex={-1}
          onPointerDown={() => {
            touched.current = true;
          }}
          onPress={() => touched.current && onClose()}
        />
      ))}
      {ground && (
        <AnimatedView
          {...view}
          testID={testID}
          role="radiogroup"
          entering={FadeIn.duration(120)}
          className={cn(
            'absolute overflow-hidden rounded-xl border border-input bg-popover shadow-floating-pill',
            className,
          )}
          style={[view.style, placeList(anchor, ground, insets, direction === 'rtl')]}
        >
          <ScrollView>{children}</ScrollView>
        </AnimatedView>
      )}
    </View>
  );
}
