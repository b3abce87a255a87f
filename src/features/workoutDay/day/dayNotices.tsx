/*
 * Stacks the banners that stand above a day, each shown on its own condition. Three of them follow
 * from props: stale data, a replaced programme and a workout that closed by itself. The other two
 * read their own state: the eased return remembers on the device what was put away, and the
 * partial workout asks about one that was left open. Several can show at once.
 */
import { ArrowsClockwiseIcon } from 'phosphor-react-native/src/icons/ArrowsClockwise';
import { CalendarCheckIcon } from 'phosphor-react-native/src/icons/CalendarCheck';
import { ClockCounterClockwiseIcon } from 'phosphor-react-native/src/icons/ClockCounterClockwise';
import { InfoIcon } from 'phosphor-react-native/src/icons/Info';
import { liveSessionIndex } from '@/domain/program/liveSession';
import { useWorkoutOffers } from '@/domain/program/offers/useWorkoutOffers';
import type { PlanSession } from '@/domain/program/planSession';
import { PROGRAM_PLAN_SUPERSEDED_NOTICE } from '@/domain/program/programCopy';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { useLeftOpenWorkout } from '@/domain/workout/leftOpen/useLeftOpenWorkout';
import { focusLeaveNotice, focusLeaveTone } from '@/features/workout/screen/leave';
import { t } from '@/session/i18n/t';
import { keptState, useKeptState } from '@/session/keptState';
import { tellFailure } from '@/session/sending/tellFailure';
import { NoticeBanner } from '@/ui/kit/noticeBanner';
import { Button } from '@/ui/kit/press/button';
import { StaleNotice } from '@/ui/kit/queryState';

interface SessionProps {
  timeZone: string;
  sessions: readonly PlanSession[];
  sessionIndex: number;
}

interface DayNoticesProps extends SessionProps {
  /** Older data is shown, since it couldn't be read anew. */
  stale: boolean;
  /** The programme was replaced as the workout was to start. */
  superseded: boolean;
  /** Why the live workout closed by itself. */
  left: string | null;
  onDismissLeft: () => void;
}

/** What the trainee should know before they train. */
export const DayNotices = ({ stale, superseded, left, onDismissLeft, ...session }: DayNoticesProps) => {
  // The text decides whether the banner appears at all. The tone is taken from the same `left`, so
  // that the two fit together.
  const leaving = focusLeaveNotice(left);
  return (
    <>
      {stale && <StaleNotice flush />}
      {superseded && <NoticeBanner icon={ArrowsClockwiseIcon} title={PROGRAM_PLAN_SUPERSEDED_NOTICE} />}
      {leaving && (
        <NoticeBanner
          testID="workout-left"
          tone={focusLeaveTone(left)}
          icon={InfoIcon}
          title={leaving}
          onDismiss={onDismissLeft}
        />
      )}
      <EasedReturn />
      <PartialWorkout {...session} />
    </>
  );
};

/**
 * Holds the `easedReturnUntil` that was put away and not a plain yes or no, since a yes would hide
 * the notice of the next break too.
 */
const easedReturnDismissed = keptState<string | null>('easedReturnDismissed', {
  initial: null,
  // Anything stored that is not a string counts as nothing put away, so the notice shows again.
  parse: (stored) => (typeof stored === 'string' ? stored : null),
});

/** Put away, it comes back only for another break. */
function EasedReturn() {
  const { easedReturnUntil: until } = useWorkoutOffers();
  const [dismissed, setDismissed, ready] = useKeptState(easedReturnDismissed);
  // Waits for the stored value. Otherwise a notice that was put away would flash up before that is
  // known.
  if (!ready || until === null || until === dismissed) return null;
  return (
    <NoticeBanner
      icon={CalendarCheckIcon}
      title={t('training:easedReturn.title')}
      message={t('training:easedReturn.message')}
      onDismiss={() => setDismissed(() => until)}
    />
  );
}

/** A workout of this session that ended short of its plan, until the trainee has taken note or done it anew. */
function PartialWorkout({ timeZone, sessions, sessionIndex }: SessionProps) {
  const { pending, keep } = useLeftOpenWorkout(timeZone);
  // A workout that fits no session gives null, which equals no index, so it is told on none of the
  // pages.
  if (!pending || liveSessionIndex(sessions, pending) !== sessionIndex) return null;
  // If the plan names no attempt for the session, the pending workout counts as the latest and is
  // told.
  const latest = sessions[sessionIndex]?.completion.attemptSessionId ?? pending.id;
  // With `a` pending and `b` as the session's latest attempt, the session has been done anew and
  // `a` needs no more notice.
  if (latest !== pending.id) return null;
  const { id, completedExercises: done, plannedExercises: planned } = pending;
  // A failure is caught and told here, because the button does not wait for the promise.
  const confirm = () =>
    keep(id).catch((error: unknown) =>
      tellFailure('workout-session', 'confirmPartial', error, SESSION_COPY.finishError),
    );
  // With no exercise done, title and message have a wording of their own. Otherwise the message
  // gets both counts, such as 3 done of 5 planned.
  return (
    <NoticeBanner
      testID="workout-partial"
      icon={ClockCounterClockwiseIcon}
      title={done === 0 ? SESSION_COPY.partialTitleEmpty : SESSION_COPY.partialTitle}
      message={done === 0 ? SESSION_COPY.partialEmpty : SESSION_COPY.finishPartial(done, planned)}
      action={
        <Button variant="secondary" size="inline" onPress={confirm}>
          {SESSION_COPY.partialConfirm}
        </Button>
      }
    />
  );
}
