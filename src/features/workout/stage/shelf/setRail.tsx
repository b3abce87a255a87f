/*
 * Draws the sets of an exercise as marks, which are a thin strip while the rail is closed and
 * buttons while it is open. One shared value, progress, runs between 0 and 1, and railFit turns it
 * into a scale; both go to the marks, so sizes, gaps and opacities move together without a render
 * for each frame. Whether the rail is open and which set is shown come in as props: presses only
 * ask for a change through onOpenChange and onGoTo.
 */
import { CheckIcon } from 'phosphor-react-native/src/icons/Check';
import { memo, useEffect, useRef, useState } from 'react';
import { View, type ViewInstance } from 'react-native';
import {
  type SharedValue,
  useAnimatedStyle,
  useDerivedValue,
  useSharedValue,
  withSpring,
} from 'react-native-reanimated';
import { FOCUS_EDIT_COPY } from '@/domain/words/focusCopy';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { laneDone, reachableTo } from '@/domain/workout/focus/places';
import type { FocusLane, FocusStation } from '@/domain/workout/focus/station';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { choiceState } from '@/ui/kit/choiceState';
import { cn } from '@/ui/kit/classList';
import { Icon } from '@/ui/kit/icon';
import { SNAP_SPRING, useReducedMotionPref } from '@/ui/kit/motion';
import { impactLight } from '@/ui/kit/press/haptics';
import { Pressable } from '@/ui/kit/press/pressable';
import { Sealed } from '@/ui/kit/sealed';
import { HERO_MAX_FONT_SCALE } from '@/ui/kit/text/fontScale';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';
import { useReadingMove } from '@/ui/kit/useReadingPlace';
import { RAIL_GAP, RAIL_WIDTHS, railFit } from './railFit';

/** At a smaller scale, sets that can be chosen have room for their numbers only. */
const SCALE_FOR_WORDS = 0.65;

interface SetRailProps {
  station: FocusStation;
  /** The set that is shown. */
  lane: FocusLane;
  /**
   * Counted from 0 within its lane; the names and numbers on the marks add 1.
   */
  round: number;
  open?: boolean;
  /** Without it the rail only shows how far the exercise is. */
  onOpenChange?: (open: boolean) => void;
  /**
   * The rail doesn't close itself after a choice; that is left to whoever gets this call.
   */
  onGoTo?: (lane: FocusLane, round: number) => void;
}

/** Where the trainee stands among the sets of an exercise: a thin strip, which a touch opens to go to any of them. */
export const SetRail = memo(function SetRail({
  station,
  lane,
  round,
  open = false,
  onOpenChange,
  onGoTo,
}: SetRailProps) {
  const still = useReducedMotionPref();
  const fontScale = useFontScale();
  // 0 until the first layout, for which railFit answers with a scale of 1.
  const [width, setWidth] = useState(0);
  // Starts at its target, so a rail that is mounted open doesn't unfold first.
  const progress = useSharedValue(open ? 1 : 0);
  // With reduced motion the value jumps to its target instead of springing there.
  useEffect(() => {
    const target = open ? 1 : 0;
    progress.set(still ? target : withSpring(target, SNAP_SPRING));
  }, [open, still, progress]);

  // One flag for each mark, done or not, so the lengths below count all sets of a lane and not the
  // finished ones.
  const done = { prep: laneDone(station, 'prep'), working: laneDone(station, 'working') };
  const counts = { prep: done.prep.length, working: done.working.length };
  // Measured for the fully open rail, whatever progress is now, so words don't come and go during
  // the movement. With a width of 343, 3 preparing and 8 working sets fit at 343 / 594, about
  // 0.58, which is under 0.65: numbers only. Larger text raises the bar, at a font scale of 1.2 to
  // 0.78.
  const hasWords = railFit({ width, ...counts, open: 1 }) >= SCALE_FOR_WORDS * fontScale;
  // Follows progress, so the scale fits the marks at each moment between strip and open rail.
  const fit = useDerivedValue(() => railFit({ width, ...counts, open: progress.get() }));
  const gap = useAnimatedStyle(() => ({ gap: RAIL_GAP * fit.get() }));

  // The row and the button that opens it take each other's place.
  const row = useRef<ViewInstance>(null);
  // Empty while the rail is open, since the button is unmounted then; the row stays mounted in
  // both states.
  const opener = useRef<ViewInstance>(null);
  useReadingMove(open ? row : opener, open);

  // Only reports the wish: progress starts to move once open comes back changed.
  const toggle = (next: boolean) => {
    impactLight();
    onOpenChange?.(next);
  };
  // The ordinal counts from 1. The name is the label of a mark for a screen reader, and the
  // current working set also shows it when there is room.
  const nameOf = (kind: FocusLane, ordinal: number) =>
    kind === 'prep'
      ? t('training:session.focus.prepOrdinal', { ordinal })
      : FOCUS_EDIT_COPY.setOrdinal(ordinal, station.kind === 'superset');
  // The press has three forms: a function up to and including the place that reachableTo gives,
  // null beyond it, and undefined for all marks while the rail is closed. If reachableTo gives 2,
  // the marks 0, 1 and 2 can be pressed.
  const marks = (kind: FocusLane) =>
    done[kind].map((isDone, index) => (
      <SetMark
        // biome-ignore lint/suspicious/noArrayIndexKey: a set has no identity beyond its place.
        key={index}
        kind={kind}
        name={nameOf(kind, index + 1)}
        hasWords={hasWords}
        round={index}
        done={isDone}
        current={lane === kind && round === index}
        open={progress}
        fit={fit}
        onPress={
          open && index <= reachableTo(done[kind]) ? () => onGoTo?.(kind, index) : open ? null : undefined
        }
      />
    ));
  // The order matters. The dismissing area comes before the row, so the marks lie above it and get
  // their own touches; the opening button comes last and covers the whole strip. The margin after
  // the preparing group and the row's own gap are the two extra gaps that railFit counts when both
  // kinds are there.
  return (
    <View className="h-11 flex-1 justify-center">
      {open && (
        <Pressable
          testID="focus-set-rail-dismiss"
          accessible={false}
          tabIndex={-1}
          // All that lies above it and beside it.
          className="absolute -inset-x-500 -top-500 bottom-0"
          onPress={() => toggle(false)}
        />
      )}
      <Sealed when={!open}>
        <AnimatedView
          ref={row}
          role="group"
          aria-label={t('common:labels.sets')}
          className="flex-row items-center"
          style={gap}
          onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
        >
          {counts.prep > 0 && (
            <AnimatedView className="me-1.5 flex-row items-center" style={gap}>
              {marks('prep')}
            </AnimatedView>
          )}
          {marks('working')}
        </AnimatedView>
      </Sealed>
      {!open && onOpenChange && (
        <Pressable
          ref={opener}
          testID="focus-set-rail-closed"
          role="button"
          aria-label={SESSION_COPY.progressLabel}
          aria-expanded={false}
          accessibilityHint={t('training:session.openSetRail')}
          className="absolute inset-0"
          onPress={() => toggle(true)}
        />
      )}
    </View>
  );
});

/**
 * Closed and open height in points. The current mark stands out by 2 while closed; open, all are
 * equally high.
 */
const HEIGHTS = { current: [8, 44], other: [6, 44] } as const;
/**
 * Done goes before the kind: a finished preparing set takes the done fill.
 */
const FILLS = { done: 'bg-session-hair/50', prep: 'bg-session-hair/30', ahead: 'bg-session-hair/14' };

interface SetMarkProps {
  kind: FocusLane;
  name: string;
  hasWords: boolean;
  round: number;
  done: boolean;
  current: boolean;
  /**
   * Shared by the marks of one rail and read inside animated styles, so their movement doesn't
   * render the marks again.
   */
  open: SharedValue<number>;
  fit: SharedValue<number>;
  /** Null for a set that can't be gone to yet; undefined while the rail is closed. */
  onPress: (() => void) | null | undefined;
}

function SetMark({ kind, name, hasWords, round, done, current, open, fit, onPress }: SetMarkProps) {
  const isPrep = kind === 'prep';
  // Colours follow this value and not the flag itself, so the light fades out on one mark while it
  // fades in on the next.
  const lit = useFollowing(current);
  // Preparing sets stand in a group of their own, which has no room to give.
  const wide = useFollowing(current && !isPrep);
  const [closedWidth, openWidth] = RAIL_WIDTHS[kind];
  const [closedHeight, openHeight] = HEIGHTS[current ? 'current' : 'other'];
  // Only the width is scaled, so a crowded rail keeps its full height for the finger: open at a
  // scale of 0.5, a mark is 22 wide and 44 high. The current working set grows into the room that
  // is left, which is why railFit counts one working mark more.
  const shape = useAnimatedStyle(() => {
    const at = open.get();
    return {
      width: (closedWidth + (openWidth - closedWidth) * at) * fit.get(),
      height: closedHeight + (openHeight - closedHeight) * at,
      flexGrow: wide.get(),
    };
  });
  // Fill, outline and light share one mark: closed it shows the fill, open the outline, and the
  // current one neither of them but the light.
  const fill = useAnimatedStyle(() => ({ opacity: (1 - open.get()) * (1 - lit.get()) }));
  const outline = useAnimatedStyle(() => ({ opacity: open.get() * (1 - lit.get()) }));
  const light = useAnimatedStyle(() => ({ opacity: lit.get() }));
  // Hidden for the first half of the opening, while the mark is still too low for text: 0 at 0.5,
  // 0.5 at 0.75 and 1 at the end.
  const words = useAnimatedStyle(() => ({ opacity: Math.max(0, 2 * open.get() - 1) }));

  // The check is drawn only where words have room; without it the colour of the number tells that
  // a set is done.
  const doneInk = hasWords ? 'text-session-fg' : 'text-session-brand';
  // Current is asked first, as its text stands on the brand light whether the set is done or not.
  const ink = current ? 'text-session-on-brand' : done ? doneInk : 'text-session-muted';
  // Null and undefined both disable the press.
  return (
    <AnimatedView className="overflow-hidden rounded-full" style={shape}>
      <AnimatedView
        className={cn('absolute inset-0', FILLS[done ? 'done' : isPrep ? 'prep' : 'ahead'])}
        style={fill}
      />
      {!done && (
        <AnimatedView
          className="absolute inset-0 rounded-full border border-session-hair/10"
          style={outline}
        />
      )}
      <AnimatedView className="absolute inset-0 bg-session-brand" style={light} />
      <Pressable
        {...choiceState(current)}
        testID={`focus-${isPrep ? 'prep' : 'set'}-segment-${round}`}
        role="button"
        aria-label={done ? t('training:session.focus.newsLogged', { set: name }) : name}
        disabled={!onPress}
        className="flex-1 justify-center active:opacity-60"
        onPress={onPress ?? undefined}
      >
        <AnimatedView className="flex-row items-center justify-center gap-1" style={words}>
          {done && !isPrep && hasWords && (
            <Icon as={CheckIcon} size={11} weight="bold" className={current ? ink : 'text-session-brand'} />
          )}
          <Text
            numberOfLines={1}
            maxFontSizeMultiplier={HERO_MAX_FONT_SCALE}
            className={cn(ink, current ? 'font-sans-bold text-sm' : 'font-sans-semibold text-xs')}
          >
            {isPrep ? t('training:session.focus.prepMark') : current && hasWords ? name : String(round + 1)}
          </Text>
        </AnimatedView>
      </Pressable>
    </AnimatedView>
  );
}

/** 1 while it holds, moving there and back. */
function useFollowing(holds: boolean): SharedValue<number> {
  const still = useReducedMotionPref();
  // Starts where it belongs, so a mark that is mounted as the current one is lit at once.
  const value = useSharedValue(holds ? 1 : 0);
  useEffect(() => {
    const target = holds ? 1 : 0;
    value.set(still ? target : withSpring(target, SNAP_SPRING));
  }, [holds, still, value]);
  return value;
}
