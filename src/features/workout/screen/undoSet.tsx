/*
 * Asks whether a set shall be deleted and carries the answer out. FocusUndoAsk finds the set at
 * the cursor, remembers its key, and has undoSetQuestion word the title and body from its values.
 * FocusUndoSet only draws the dialog and reports back. On a yes the row is removed first and
 * UNDO_SET dispatched after it; any other way out leads to the 'set' phase with nothing deleted.
 */
import { useRef, useState } from 'react';
import { View, type ViewInstance } from 'react-native';
import { FadeIn, FadeInDown, FadeOut, ReduceMotion } from 'react-native-reanimated';
import { durationLabel } from '@/domain/words/durations';
import type { FocusCursor } from '@/domain/workout/focus/cursor';
import type { FocusAction } from '@/domain/workout/focus/cursorReducer';
import { spotAt } from '@/domain/workout/focus/places';
import { type FocusTrack, isBanked } from '@/domain/workout/focus/station';
import type { SessionRow } from '@/domain/workout/sets/sessionRow';
import { isolateLtr, kg } from '@/session/format';
import { t } from '@/session/i18n/t';
import { AnimatedView } from '@/ui/kit/animatedViews';
import { DECORATIVE } from '@/ui/kit/decorative';
import { useReducedMotionPref } from '@/ui/kit/motion';
import { Button } from '@/ui/kit/press/button';
import { Pressable } from '@/ui/kit/press/pressable';
import { Text } from '@/ui/kit/text/text';
import { useWayOut } from '@/ui/kit/useWayOut';
import { useFocusBottomPad } from './insets';

type AskedRow = Pick<SessionRow, 'committed' | 'reps' | 'loadKg' | 'hold' | 'cardio'>;

/** Names the set by what is saved of it, whatever was typed since. */
export function undoSetQuestion(
  row: AskedRow | undefined,
  exercise: string,
): { title: string; body: string } {
  // Saved and typed values are taken as a whole, never mixed: a row typed as 8 with 62.5 kg but
  // saved as 1 with 0 kg is asked about as 1 with 0 kg. A saved load of null stays null and
  // doesn't fall back to the typed one. Without a row both are null.
  const { reps = null, loadKg = null } = row?.committed ?? row ?? {};
  const body = t('training:session.focus.undoBody', { exercise });
  if (reps === null) return { title: t('training:session.focus.undoTitleUnknown'), body };
  const load = loadKg === null ? null : isolateLtr(kg(loadKg));
  // Has to come before the hold check, since a cardio row can be marked as a hold too. Here reps
  // are seconds, so 1200 gives 20 minutes, and a load is left out.
  if (row?.cardio) {
    return {
      title: t('training:session.focus.undoTitleCardio', { duration: durationLabel(reps) }),
      body: t('training:session.focus.undoBodyCardio', { exercise }),
    };
  }
  // A hold keeps its seconds in reps as well.
  if (row?.hold) {
    const duration = durationLabel(reps);
    return {
      title:
        load === null
          ? t('training:session.focus.undoTitleHold', { duration })
          : t('training:session.focus.undoTitleHoldLoaded', { duration, load }),
      body,
    };
  }
  // The text is wrapped for display, while count stays a number so that the wording can follow it:
  // a single repetition reads differently from 8.
  const counted = { reps: isolateLtr(String(reps)), count: reps };
  return {
    title:
      load === null
        ? t('training:session.focus.undoTitleUnloaded', counted)
        : t('training:session.focus.undoTitle', { ...counted, load }),
    body,
  };
}

interface FocusUndoAskProps {
  track: FocusTrack;
  cursor: FocusCursor;
  dispatch: (action: FocusAction) => void;
  removeRow: (row: SessionRow, exerciseId: string) => void;
}

/** Asks before a set is taken back. Only the set that was asked about ever goes, wherever the cursor is by then. */
export function FocusUndoAsk({ track, cursor, dispatch, removeRow }: FocusUndoAskProps) {
  // Undefined if the cursor points past the track. Everything below then falls through to the
  // question without numbers, and confirming only cancels.
  const station = track[cursor.station];
  const spot = station && spotAt(station, cursor.lane, cursor.round, cursor.member);
  // Only the first render's key is kept. This relies on the component being mounted anew for each
  // question, as FocusStageLayers does by drawing it in the 'undo' phase alone; left mounted, it
  // would go on asking about the first set.
  const [asked] = useState(spot?.row?.key);
  // Looked up by key on each render, so the values are current. If the set is gone, or the cursor
  // has moved to an exercise without it, there is no row and nothing can be deleted.
  const row = spot?.rows.find(({ key }) => key === asked);
  const member = station?.members[spot?.member ?? cursor.member];

  const cancel = () => dispatch({ type: 'OPEN', phase: 'set' });
  const confirm = () => {
    if (!row || !spot || !member) return cancel();
    // Counted before the removal, so a banked set that is about to go is still included: with
    // three banked, one of them asked about, UNDO_SET carries 3.
    const banked = spot.rows.filter(isBanked).length;
    removeRow(row, member.exerciseId);
    dispatch({ type: 'UNDO_SET', banked });
  };
  return <FocusUndoSet {...undoSetQuestion(row, member?.name ?? '')} onCancel={cancel} onConfirm={confirm} />;
}

const MOTION = {
  ground: FadeIn.duration(170),
  panel: FadeInDown.springify().damping(23).stiffness(250).mass(0.72),
  leaving: FadeOut.duration(130),
};
/** For whoever wants little motion: nothing rises, and the fades are short. */
const STILL_MOTION = {
  ground: FadeIn.duration(90).reduceMotion(ReduceMotion.Never),
  panel: FadeIn.duration(100).reduceMotion(ReduceMotion.Never),
  leaving: FadeOut.duration(80).reduceMotion(ReduceMotion.Never),
};

/**
 * onConfirm hangs on the red button alone. The backdrop, the ghost button and useWayOut all get
 * onCancel.
 */
interface FocusUndoSetProps {
  title: string;
  body: string;
  onConfirm: () => void;
  onCancel: () => void;
}

function FocusUndoSet({ title, body, onConfirm, onCancel }: FocusUndoSetProps) {
  // Reanimated by default drops animations when the system asks for reduced motion. The still set
  // marks its fades with ReduceMotion.Never so that they play nevertheless.
  const { ground, panel, leaving } = useReducedMotionPref() ? STILL_MOTION : MOTION;
  const paddingBottom = useFocusBottomPad();
  const surface = useRef<ViewInstance>(null);
  useWayOut(surface, true, onCancel);
  return (
    <AnimatedView
      ref={surface}
      role="dialog"
      aria-modal
      aria-label={title}
      tabIndex={-1}
      exiting={leaving}
      className="absolute inset-0 z-20 web:outline-none"
    >
      <AnimatedView entering={ground} className="flex-1">
        {/* Whoever can't see it has the button below. */}
        <Pressable
          {...DECORATIVE}
          tabIndex={-1}
          className="flex-1 bg-session-bg/80 active:opacity-90"
          onPress={onCancel}
        />
      </AnimatedView>
      <AnimatedView
        entering={panel}
        className="gap-2 border-session-hair/10 border-t bg-session-bg px-5 pt-5"
        style={{ paddingBottom }}
      >
        <Text variant="title" className="text-session-fg">
          {title}
        </Text>
        <Text className="text-session-muted text-sm">{body}</Text>
        <View className="gap-2 pt-3">
          <Button
            className="min-h-13 w-full rounded-session-cta bg-session-danger"
            textClassName="text-session-on-danger"
            onPress={onConfirm}
          >
            {t('training:session.focus.undoConfirm')}
          </Button>
          <Button
            variant="ghost"
            className="min-h-13 w-full rounded-session-cta"
            textClassName="text-session-fg"
            onPress={onCancel}
          >
            {t('common:actions.cancel')}
          </Button>
        </View>
      </AnimatedView>
    </AnimatedView>
  );
}
