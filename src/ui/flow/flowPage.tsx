import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { View, type ViewInstance } from 'react-native';
import { useAnimatedReaction } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useKeyboardMotion } from '@/platform/keyboard';
import { ONBOARDING_CTA_SCRIM_RISE } from '@/ui/chrome/flowFooter';
import { type ScreenScrollHandle, ScreenScrollView } from '@/ui/chrome/screenScrollView';
import { type FlowFields, FlowFieldsContext, FlowFocusTailContext } from './flowFields';
import { focusClearance } from './focusClearance';

const FIELD_MARGIN = 24;
/** The press that leads to a field often puts a line into the footer, which would then cover it. */
const FOOTER_GROWS_MS = 100;

export interface FlowPageReveal {
  request: number;
  /** Without one, the end of the page. */
  field?: string;
}

interface FlowPageProps {
  children: ReactNode;
  /** What the footer covers of the page. */
  bottomSpace: number;
  reveal: FlowPageReveal | null;
  onRevealed: (request: number) => void;
  onOverflowChange?: (overflows: boolean) => void;
}

/** A page of a flow that scrolls: above the keyboard, above the footer, and to the field that is asked for. */
export function FlowPage({ children, bottomSpace, reveal, onRevealed, onOverflowChange }: FlowPageProps) {
  const scroll = useRef<ScreenScrollHandle>(null);
  const page = useRef<ViewInstance>(null);
  const [fields] = useState((): FlowFields => new Map());
  const [viewport, setViewport] = useState(0);
  const [bodyHeight, setBodyHeight] = useState(0);

  const isMeasured = viewport > 0 && bodyHeight > 0;
  // A body that just fills the page may come out a fraction taller.
  const overflows = isMeasured && bodyHeight + bottomSpace > viewport + 1;
  useEffect(() => {
    onOverflowChange?.(overflows);
  }, [onOverflowChange, overflows]);

  const [focus, setFocus] = useState({ tail: 0, field: 0 });
  const [reportFocusTail] = useState(() => (tail: number, field = 0) => {
    setFocus((last) => (last.tail === tail && last.field === field ? last : { tail, field }));
  });
  const clearance = focusClearance({
    ...focus,
    base: bottomSpace + FIELD_MARGIN,
    viewport,
    keyboard: useKeyboardHeight(),
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a field moves when the room it needs changes.
  useEffect(() => {
    if (focus.tail > 0) scroll.current?.assureFocusedInputVisible();
  }, [focus.tail, clearance]);

  const show = useEffectEvent(({ request, field }: FlowPageReveal) => {
    const target = field === undefined ? null : fields.get(field);
    // The page that holds the field may still be on its way.
    if (field !== undefined && !target) return;
    onRevealed(request);
    if (!target) return scroll.current?.scrollToEnd({ animated: true });
    const top = topOf(target.view.current) - topOf(page.current);
    scroll.current?.scrollTo({ y: Math.max(0, top - FIELD_MARGIN), animated: true });
    target.nudge();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies(bottomSpace): whatever grows the footer begins the wait anew.
  useEffect(() => {
    if (!reveal || !isMeasured) return;
    const timer = setTimeout(() => show(reveal), FOOTER_GROWS_MS);
    return () => clearTimeout(timer);
  }, [reveal, isMeasured, bottomSpace]);

  return (
    <ScreenScrollView
      ref={scroll}
      className="flex-1"
      contentContainerClassName="grow px-6"
      contentContainerStyle={{ paddingBottom: bottomSpace + (overflows ? ONBOARDING_CTA_SCRIM_RISE : 0) }}
      bottomOffset={clearance}
      onLayout={({ nativeEvent }) => setViewport(nativeEvent.layout.height)}
    >
      <View
        ref={page}
        collapsable={false}
        className="grow"
        onLayout={({ nativeEvent }) => setBodyHeight(nativeEvent.layout.height)}
      >
        <FlowFieldsContext value={fields}>
          <FlowFocusTailContext value={reportFocusTail}>{children}</FlowFocusTailContext>
        </FlowFieldsContext>
      </View>
    </ScreenScrollView>
  );
}

const topOf = (view: ViewInstance | null) => view?.getBoundingClientRect().top ?? 0;

/** Where the keyboard comes to rest, not its way there. */
function useKeyboardHeight(): number {
  const { progress, shift } = useKeyboardMotion();
  const [height, setHeight] = useState(0);
  useAnimatedReaction(
    () => (progress.get() === 0 || progress.get() === 1 ? -shift.get() : null),
    (now, before) => {
      if (now !== null && now !== before) scheduleOnRN(setHeight, now);
    },
  );
  return height;
}
