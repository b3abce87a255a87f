/*
 * Ends the running workout on arrival, shows its summary or the reason for a refusal, and leads
 * back to the day. The flow supplies the state of the finish; from it the screen derives whether
 * the end is settled, which opens the way for load offers and award celebrations. Back and the
 * button at the bottom share one handler, which hands over note and rating and leaves now or when
 * the waiting is over. Awards are shown only after that press.
 */
import { useLocalSearchParams } from 'expo-router';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import { useAwardCelebrations } from '@/domain/journey/useAwardCelebrations';
import { useWorkoutOffers } from '@/domain/program/offers/useWorkoutOffers';
import { useTraining } from '@/domain/program/useTraining';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { useSessionContext } from '@/domain/workout/flow/useSessionContext';
import type { SessionFlow } from '@/domain/workout/flow/useSessionFlow';
import { useSessionNote } from '@/domain/workout/flow/useSessionNote';
import { useFocusTrack } from '@/domain/workout/focus/useFocusTrack';
import { AwardDrawer } from '@/features/awards/awardDrawer';
import { t } from '@/session/i18n/t';
import { BackTitleHeader } from '@/ui/chrome/backTitleHeader';
import { FlowFooter, flowFooterClearance, ONBOARDING_CTA_SCRIM_RISE } from '@/ui/chrome/flowFooter';
import { ScreenLayout } from '@/ui/chrome/screenLayout';
import type { ScreenScrollHandle } from '@/ui/chrome/screenScrollView';
import { useStableBottomInset } from '@/ui/chrome/stableInsets';
import { useSystemBack } from '@/ui/chrome/useSystemBack';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Text } from '@/ui/kit/text/text';
import { useFontScale } from '@/ui/kit/text/textScale';
import { finishRefusalLine } from './finishRefusal';
import { offersOfWorkout } from './offersOfWorkout';
import { SummaryBody } from './summaryBody';
import { useSummaryExit } from './useSummaryExit';

/** Ends the running workout and shows what it came to. */
export function SummaryScreen() {
  const { session } = useLocalSearchParams<{ session?: string }>();
  const { flow, sessionIndex, pending, live } = useSessionContext(session);
  useFinishOnArrival(flow);

  const { summary } = flow;
  // A summary alone isn't enough: it can be on the screen while the finish is still pending or
  // about to fail.
  const isSettled = summary !== null && !flow.view && !flow.finishPending && !flow.finishFailed;
  const { loads } = useWorkoutOffers({ enabled: isSettled });
  // Offers are matched through the programme: names of exercises with at least one set lead to
  // prescribed keys, and the keys to offers. While this is null, no offer matches.
  const program = useTraining().data?.program ?? null;
  const awards = useAwardCelebrations(isSettled);
  const note = useSessionNote(summary?.sessionId ?? null);
  /** There is nothing to celebrate: it ends without a word. */
  const isEmpty = summary?.setCount === 0;
  // A pending finish doesn't hold the trainee by itself: once flow.finishing is false and no award
  // is left, the press leaves even if the end isn't settled.
  const isWaiting = awards.draining || (flow.finishing && !isSettled);
  // An empty workout leaves by itself when settled. Otherwise the screen does so only if nothing
  // is loading, running, finishing, refused or there to be shown; leaving out one of these
  // conditions could send the trainee away too early.
  const { isLeaving, done } = useSummaryExit({
    flow,
    sessionIndex,
    isIdle: isEmpty ? isSettled : !pending && !live && !summary && !flow.finishing && !flow.finishFailed,
    isWaiting,
    saveNote: note.onFreeTextSettled,
  });
  // The system's back goes through the same handler, so it can't skip handing over the note and
  // rating.
  useSystemBack(done);

  // Waiting alone doesn't block the button; it turns busy only after the press, and a refusal
  // frees it again.
  const isBusy = isLeaving && isWaiting;
  const { scrollRef, scrollToEnd } = useScrollToEnd();
  // Reported by the layout and fed back into both the room kept above the footer and the footer's
  // scrim.
  const [overflows, setOverflows] = useState(false);
  const bottomInset = flowFooterClearance(useStableBottomInset(), useFontScale(), overflows);
  return (
    <>
      <ScreenLayout
        ambient="workouts"
        growContent
        scrollRef={scrollRef}
        bottomInset={bottomInset}
        overflowSlack={ONBOARDING_CTA_SCRIM_RISE}
        onOverflowChange={setOverflows}
        header={(scroll) => (
          <BackTitleHeader
            scroll={scroll}
            title={SESSION_COPY.summaryTitle}
            onBack={done}
            backDisabled={isBusy}
          />
        )}
        overlay={
          <FlowFooter inset="px-5" showScrim={overflows}>
            <GlassPillButton
              variant="activity"
              tone="brand"
              label={SESSION_COPY.summaryBackToApp}
              busy={isBusy}
              onPress={done}
              testID="summary-done"
            />
          </FlowFooter>
        }
      >
        <View className="px-5">
          {summary && !isEmpty && (
            <SummaryBody
              summary={summary}
              records={flow.records}
              // Until then they are those of the workout before.
              loadOffers={isSettled ? offersOfWorkout(loads, summary, program) : []}
              effort={flow.effort}
              onEffort={flow.setEffort}
              note={note}
              onNoteOpen={scrollToEnd}
            />
          )}
          {!summary && flow.finishFailed && <Refusal flow={flow} />}
        </View>
      </ScreenLayout>
      <AwardDrawer
        celebrate
        award={isLeaving ? awards.current : null}
        awards={awards.awards}
        onClose={awards.dismiss}
      />
    </>
  );
}

/** Once a visit: after a refusal the trainee goes back to the workout first. */
function useFinishOnArrival({ closable, finish }: SessionFlow): void {
  // A ref rather than state: it survives renders without causing one, and starts afresh with the
  // next visit.
  const isStarted = useRef(false);
  const start = useEffectEvent(() => {
    if (isStarted.current) return;
    // Set before finish is called, so closable going false and true again can't start a second
    // attempt.
    isStarted.current = true;
    finish(null);
  });
  // closable may turn true only after the first render, so the effect waits for it. The effect
  // event always calls the latest finish without making it a dependency.
  useEffect(() => {
    if (closable) start();
  }, [closable]);
}

/** What unfolds at the end of the page needs a moment to be there. */
const UNFOLD_MS = 260;

function useScrollToEnd() {
  const scrollRef = useRef<ScreenScrollHandle>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Leaving within the 260 ms cancels the scroll that is still to come.
  useEffect(() => () => clearTimeout(timer.current), []);
  return {
    scrollRef,
    scrollToEnd() {
      // Opening again before the time is up restarts the wait, so there is one scroll and not two.
      clearTimeout(timer.current);
      timer.current = setTimeout(() => scrollRef.current?.scrollToEnd({ animated: true }), UNFOLD_MS);
    },
  };
}

function Refusal({ flow }: { flow: SessionFlow }) {
  // Should the view yield no stations, the line falls back to the general one.
  const track = useFocusTrack(flow.view);
  return (
    <View className="gap-1.5" testID="finish-refusal">
      <Text role="alert" className="text-destructive text-sm">
        {finishRefusalLine(track, flow.logging.failures)}
      </Text>
      <Text className="text-muted-foreground text-sm">{t('training:session.finishErrorKept')}</Text>
    </View>
  );
}
