import { BlurView } from 'expo-blur';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaFrame, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useKeyboardMotion } from '@/platform/keyboard';
import { AnimatedView } from '../animatedViews';
import { cn } from '../classList';
import { APP_MAX_WIDTH } from '../contentWidth';
import { RTL_ATTRIBUTE, RTL_ROOT_STYLE } from '../direction';
import { useReduceTransparency } from '../motion';
import { NO_TOUCHES, PASS_TOUCHES } from '../press/touches';
import { useDragWithoutClick } from '../press/useDragWithoutClick';
import { useScheme } from '../theme/useColors';
import { useWayOut } from '../useWayOut';
import { SheetBackdrop } from './sheetBackdrop';
import { FooterScrim, SheetFooter } from './sheetFooter';
import { SheetBodyContext, useSheetContentHeight } from './sheetHeights';
import {
  clampSheetHeight,
  fixedSheetHeight,
  measuredSheetFloor,
  SHEET_BODY_CLEARANCE,
  SHEET_FOOTER_SCRIM_RISE,
  SHEET_INSET_CLASSNAME,
  SHEET_SURFACE_TINT_CLASSNAME,
  sheetTopInset,
} from './sheetMetrics';
import { type SheetMotion, useSheetMotion } from './sheetMotion';
import { STRETCH_LIMIT } from './sheetRests';
import { SheetTitle, type SheetTitleProps } from './sheetTitle';

export interface SheetPanelProps extends Omit<SheetTitleProps, 'topInsetClassName' | 'onClose'> {
  open: boolean;
  /** The trainee wants to close it: set `open` to false, or move on. */
  onClose: () => void;
  children?: ReactNode;
  /** What it is called where it shows no title: screen readers begin there. */
  accessibilityLabel?: string;
  /** Stays under the body. */
  footer?: ReactNode;
  /** The body fades out under the footer. */
  footerFade?: boolean;
  initialSize?: 'compact' | 'picker' | 'grid' | 'medium' | 'fit' | 'large';
  /** In points, instead of a size. */
  height?: number;
  /** Can be pulled up to the tallest size. */
  resizable?: boolean;
  /** A sheet as tall as its content grows with it; this one shrinks with it too. */
  followsBody?: boolean;
  /** Moves to a new height instead of taking it at once. */
  animateFit?: boolean;
  /** Otherwise only the close control closes it. */
  dismissible?: boolean;
  showClose?: boolean;
  /** The body runs from edge to edge. */
  bodyBleed?: boolean;
  /** Lies over the foot of the body. */
  dock?: ReactNode;
  surfaceClassName?: string;
  backdrop?: 'system' | 'none';
  /** What lies beneath is out of reach. */
  modal: boolean;
  /** Hears how much of the screen the sheet covers, from the bottom edge. */
  onCover?: (height: number) => void;
  onGone: () => void;
}

const stay = () => {};

export function SheetPanel({
  open,
  onClose,
  children,
  accessibilityLabel,
  footer,
  footerFade = false,
  initialSize = 'medium',
  height,
  resizable = false,
  followsBody = false,
  animateFit = false,
  dismissible = true,
  showClose = true,
  bodyBleed = false,
  dock,
  surfaceClassName,
  backdrop = 'system',
  modal,
  onCover,
  onGone,
  ...titleRow
}: SheetPanelProps) {
  // A browser's window dimensions shrink with its keyboard; this frame doesn't.
  const screen = useSafeAreaFrame();
  const insets = useSafeAreaInsets();
  const overMedia = titleRow.chromeOverMedia ?? false;

  const tallest = clampSheetHeight(screen.height, screen.height);
  const fixed = height ?? fixedSheetHeight(initialSize) ?? (initialSize === 'large' ? tallest : undefined);
  const hasFooter = Boolean(footer);
  const content = useSheetContentHeight({
    on: fixed === undefined,
    chrome: [...(overMedia ? [] : ['header' as const]), ...(hasFooter ? ['footer' as const] : [])],
    floor: measuredSheetFloor(initialSize),
    shrinks: followsBody,
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a footer that is gone measures nothing any more.
  useEffect(() => {
    if (!hasFooter) content.reportChrome('footer', 0);
  }, [hasFooter]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: one that opens again while it leaves starts anew.
  useEffect(() => {
    if (open) content.reset();
  }, [open]);
  const resting = fixed ?? content.restingHeight;
  const lowest = resting === undefined ? undefined : Math.min(resting, tallest);

  const motion = useSheetMotion({
    open,
    rests: lowest === undefined ? undefined : [lowest, resizable ? tallest : lowest],
    dismissible,
    animateFit,
    onDismiss: onClose,
    onGone,
    onCover,
  });

  const { shift } = useKeyboardMotion();
  const { height: frameHeight, drop } = motion;
  const room = screen.height - insets.top - 12;
  const waiting = lowest === undefined;
  const frameStyle = useAnimatedStyle(() => {
    if (waiting) return { transform: [{ translateY: screen.height }] };
    // The space kept for the system's bar goes behind the keyboard.
    const lift = Math.max(0, -shift.get() - insets.bottom);
    return {
      height: Math.min(frameHeight.get(), room - lift),
      // Not moved: Android gives a gesture's view no touches outside its place, neither to scroll nor to write.
      bottom: lift,
      transform: [{ translateY: drop.get() }],
    };
  });

  const frame = useRef<ViewInstance>(null);
  // Where nothing else may be touched meanwhile, a back mustn't reach the screen beneath, either.
  useWayOut(frame, open, dismissible ? onClose : modal ? stay : undefined);
  useDragWithoutClick(frame, motion.moved);

  const footInset = Math.max(insets.bottom + 8, 20);
  return (
    <View
      {...RTL_ATTRIBUTE}
      className="absolute inset-0 overflow-hidden"
      style={[RTL_ROOT_STYLE, PASS_TOUCHES]}
    >
      {backdrop === 'system' && (
        <SheetBackdrop
          animatedIndex={motion.animatedIndex}
          style={StyleSheet.absoluteFill}
          dismissible={open && dismissible}
          onPress={onClose}
        />
      )}
      <GestureDetector gesture={motion.gesture}>
        <AnimatedView
          ref={frame}
          role="dialog"
          aria-modal={modal}
          aria-label={titleRow.title || accessibilityLabel}
          tabIndex={-1}
          className="absolute inset-x-0 bottom-0 mx-auto w-full web:outline-none"
          style={[styles.frame, frameStyle, !open && NO_TOUCHES]}
        >
          <SheetSurface className={surfaceClassName} />
          <View className="min-h-0 shrink grow overflow-hidden rounded-t-3xl">
            <View
              className={overMedia ? 'absolute inset-x-0 top-0 z-10' : undefined}
              style={PASS_TOUCHES}
              onLayout={overMedia ? undefined : content.measure.header}
            >
              <SheetTitle
                {...titleRow}
                onClose={showClose ? onClose : undefined}
                topInsetClassName={sheetTopInset(overMedia)}
              />
            </View>
            <Body
              fixed={fixed !== undefined}
              report={content.report}
              motion={motion}
              inset={!bodyBleed}
              dock={dock}
              footScrim={hasFooter && footerFade}
              dockInset={footer ? 12 : footInset}
              coveredFoot={footer ? 0 : insets.bottom}
            >
              {children}
            </Body>
            {footer && (
              <SheetFooter fade={footerFade} paddingBottom={footInset} onLayout={content.measure.footer}>
                {footer}
              </SheetFooter>
            )}
          </View>
          {(dismissible || resizable) && (
            <View
              className={cn(
                'pointer-events-none absolute top-2 h-1.25 w-9 self-center rounded-full',
                overMedia ? 'bg-media-chrome-foreground/60' : 'bg-foreground/15',
              )}
            />
          )}
        </AnimatedView>
      </GestureDetector>
      {/* The second of two quick taps was meant for the sheet, not for what comes out beneath it. */}
      {!open && (
        <View collapsable={false} className="absolute inset-x-0 bottom-0" style={{ height: lowest }} />
      )}
    </View>
  );
}

interface BodyProps {
  /** The sheet's height doesn't depend on what it holds. */
  fixed: boolean;
  report: ((height: number) => void) | null;
  motion: SheetMotion;
  inset: boolean;
  dock: ReactNode;
  dockInset: number;
  /** What scrolls fades out at the foot, under the dock. */
  footScrim: boolean;
  /** What the system's bar covers. */
  coveredFoot: number;
  children: ReactNode;
}

function Body({
  fixed,
  report,
  motion,
  inset,
  dock,
  dockInset,
  footScrim,
  coveredFoot,
  children,
}: BodyProps) {
  const frame = useRef<ViewInstance>(null);
  const [height, setHeight] = useState(0);
  const dockHeight = dock ? height : coveredFoot;
  // A body that reports its height, as every list does, gets the room there is; any other stands at its own height.
  const [reports, setReports] = useState(false);
  const bounded = fixed || reports;
  const hear = (bodyHeight: number) => {
    setReports(true);
    report?.(bodyHeight);
  };
  return (
    <View ref={frame} className={bounded ? 'min-h-0 flex-1' : 'grow'}>
      <SheetBodyContext value={{ frame, report: report && hear, dockHeight, inset, motion }}>
        <View
          className={cn(bounded && 'min-h-0 flex-1', inset && SHEET_INSET_CLASSNAME)}
          style={!bounded && { paddingBottom: SHEET_BODY_CLEARANCE + dockHeight }}
          onLayout={({ nativeEvent }) => {
            if (!bounded) report?.(nativeEvent.layout.height);
          }}
        >
          {children}
        </View>
      </SheetBodyContext>
      {footScrim && (
        <View className="absolute inset-x-0 bottom-0">
          <FooterScrim rise={SHEET_FOOTER_SCRIM_RISE + dockHeight} surface="card" />
        </View>
      )}
      {dock && (
        <View
          className={cn('absolute inset-x-0 bottom-0', SHEET_INSET_CLASSNAME)}
          style={{ paddingBottom: dockInset }}
          onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
        >
          {dock}
        </View>
      )}
    </View>
  );
}

/** The strongest there is: what lies behind leaves no stains. */
const SURFACE_BLUR = 100;

/** Reaches below the sheet, which leaves its place when it is stretched upwards. */
function SheetSurface({ className = SHEET_SURFACE_TINT_CLASSNAME }: { className?: string }) {
  const scheme = useScheme();
  const opaque = useReduceTransparency();
  return (
    <View
      className="pointer-events-none absolute inset-x-0 top-0 overflow-hidden rounded-t-3xl"
      style={styles.surface}
    >
      {opaque ? (
        <View className="absolute inset-0 bg-card" />
      ) : (
        <BlurView intensity={SURFACE_BLUR} tint={scheme} style={StyleSheet.absoluteFill} />
      )}
      <View className={cn('absolute inset-0', className)} />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { maxWidth: APP_MAX_WIDTH },
  surface: { bottom: -STRETCH_LIMIT },
});
