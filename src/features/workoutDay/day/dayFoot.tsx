/*
 * Turns the action worked out for a day into the button at its foot, with a note above it where
 * another workout stands in the way. Starting and resuming go through `open`, which launches the
 * cover and pushes the session's screen. Finishing takes a detour: the button only sets
 * `asksToFinish`, the sheet asks, and its confirmation leads to the summary.
 */
import { useRouter } from 'expo-router';
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import type { Training } from '@/contracts/training/records';
import type { WorkoutSessionView } from '@/contracts/workoutSession/records';
import { liveSessionDisplayTitle } from '@/domain/program/liveSession';
import { recapHref, sessionHref, workoutSummaryHref } from '@/domain/program/workoutLinks';
import { SESSION_COPY } from '@/domain/words/sessionCopy';
import { FinishWorkoutSheet } from '@/features/finishWorkout/finishWorkoutSheet';
import { sessionTrack } from '@/features/finishWorkout/lineup';
import { useCoverLaunch } from '@/features/workout/cover/sessionCover';
import { t } from '@/session/i18n/t';
import { DockGround } from '@/ui/chrome/dockGround';
import { useStableBottomInset } from '@/ui/chrome/stableInsets';
import { usePressOnce } from '@/ui/chrome/usePressOnce';
import { GlassPillButton } from '@/ui/kit/press/glassPillButton';
import { Text } from '@/ui/kit/text/text';
import type { DayAction } from './dayAction';

/** Pinned to the foot of the day, over what scrolls under it. */
export function DayFootBar({ children }: { children: ReactNode }) {
  const bottom = useStableBottomInset();
  // At least 8 counts as the inset: without one the padding is 8 + 12 = 20, with an inset of 34 it
  // is 46.
  return (
    <View className="gap-2 px-5 pt-3" style={{ paddingBottom: Math.max(bottom, 8) + 12 }}>
      <DockGround />
      {children}
    </View>
  );
}

interface DayFootProps {
  action: DayAction;
  sessionIndex: number;
  /**
   * The running workout, which the sheet needs for its title and track. It may belong to another
   * session than `sessionIndex`.
   */
  live: WorkoutSessionView | null;
  training: Training;
}

/** The one button of the day, which says what it does. */
export function DayFoot({ action, sessionIndex, live, training }: DayFootProps) {
  const router = useRouter();
  const launchCover = useCoverLaunch();
  const [asksToFinish, setAsksToFinish] = useState(false);
  // Starting, resuming and going to another session's workout share this, so that each launches
  // the cover before the route changes. `start` is true only for a new workout; the other two
  // return to the one that runs.
  const open = usePressOnce((index: number, start: boolean) => {
    launchCover();
    router.push(sessionHref(index, { start }));
  });
  // Runs once the sheet is confirmed. The sheet is closed first, so that it does not stay open on
  // this page when the summary is pushed over it.
  const finish = () => {
    setAsksToFinish(false);
    router.push(workoutSummaryHref(sessionIndex));
  };

  const button = () => {
    // The cases cover each `kind` of `DayAction` and there is no default, so a new kind needs a
    // case of its own or the foot stays without a button.
    switch (action.kind) {
      case 'start':
        return (
          <DayButton tone="brand" label={SESSION_COPY.startCta} onPress={() => open(sessionIndex, true)} />
        );
      case 'resume':
        return (
          <View className="flex-row gap-2.5">
            <View className="flex-1">
              <DayButton
                tone="brand"
                label={SESSION_COPY.resumeCta}
                onPress={() => open(sessionIndex, false)}
              />
            </View>
            <View className="w-28">
              <GlassPillButton
                variant="activity"
                tone="destructive"
                testID="workout-day-finish"
                label={SESSION_COPY.finishShort}
                onPress={() => setAsksToFinish(true)}
              />
            </View>
          </View>
        );
      // Opens the index that the action carries, which is the running session's and not that of
      // this page.
      case 'resume-other':
        return (
          <>
            <Note text={SESSION_COPY.planOtherLiveNote} />
            <DayButton label={SESSION_COPY.resumeCta} onPress={() => open(action.sessionIndex, false)} />
          </>
        );
      case 'finish-detached':
        return (
          <>
            <Note text={SESSION_COPY.planDetachedLiveNote} />
            <DayButton
              tone="destructive"
              label={SESSION_COPY.finishCta}
              onPress={() => setAsksToFinish(true)}
            />
          </>
        );
      // The link is made from the id of the attempt, not from the place in the plan, so it leads
      // to that one workout.
      case 'recap':
        return (
          <DayButton
            label={t('training:workoutDay.recap')}
            onPress={() => router.push(recapHref(action.attemptSessionId))}
          />
        );
    }
  };
  // The sheet stands outside the switch because two of the actions open it. It also closes when
  // `live` becomes null, even if `asksToFinish` is still set. Title, track and session are null as
  // well then.
  return (
    <DayFootBar>
      {button()}
      <FinishWorkoutSheet
        open={asksToFinish && live !== null}
        sessionTitle={live && liveSessionDisplayTitle(training.program, live)}
        track={live && sessionTrack(live, training)}
        session={live}
        onConfirm={finish}
        onCancel={() => setAsksToFinish(false)}
      />
    </DayFootBar>
  );
}

const Note = ({ text }: { text: string }) => (
  <Text className="text-center text-secondary-accent text-sm">{text}</Text>
);

/**
 * Without a `tone` the pill keeps its own default, as it does for a recap or another session's
 * workout.
 */
interface DayButtonProps {
  tone?: 'brand' | 'destructive';
  label: string;
  onPress: () => void;
}

/**
 * Variant and `testID` come after the spread and hold for each action. The short finish button
 * beside resume is built separately and has an id of its own.
 */
const DayButton = (props: DayButtonProps) => (
  <GlassPillButton {...props} variant="activity" testID="workout-day-action" />
);
