/*
 * Lays out the training tab as a painted scene with the day's headline and the ways to act,
 * followed by warnings, today's log, the week strip and the programme card. What it shows comes
 * from `lobby.view`, and presses go back through the lobby or the `on...` props. `frameOf` boils
 * the view down to a string, whose change drives the motion of the scene's blocks. A running
 * workout comes before one left open, and both come before the offered actions.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { TrainingWeek } from '@/domain/program/week/useTrainingWeek';
import type { LobbyWeekDay } from '@/domain/program/week/weekDays';
import { LobbyLeftOpenBlock } from '@/features/liveWorkout/leftOpenBlock';
import { LobbyLive } from '@/features/liveWorkout/liveCard';
import { formatTraineeDayDate } from '@/session/days/dates';
import { t } from '@/session/i18n/t';
import type { StepSide } from '@/ui/chrome/useDateSwipe';
import { LobbyPill } from '@/ui/scene/lobbyPill';
import { SceneBlock, SceneMotionProvider, useFrameChange } from '@/ui/scene/sceneMotion';
import { LobbyChips } from '../controls/lobbyChips';
import { LobbyLog } from '../controls/lobbyLog';
import type { WorkoutLobbyView } from '../model/lobbyView';
import { LobbyHeroDay } from '../scene/heroDay';
import { scenePainting, type WorkoutType } from '../scene/sceneArt';
import { WorkoutScene } from '../scene/workoutScene';
import { LobbyProgramCard } from '../week/programCard';
import { LobbyWeek } from '../week/weekStrip';
import type { WorkoutLobby } from './useWorkoutLobby';

interface WorkoutWeekTabProps {
  lobby: WorkoutLobby;
  /**
   * Gives today's date for the headline, the start of the shown week and the steps to the weeks
   * beside it.
   */
  week: TrainingWeek;
  /** The weeks on either side of the shown one. */
  before?: readonly LobbyWeekDay[];
  after?: readonly LobbyWeekDay[];
  /** The trainee begins to turn to another week. */
  onLeanToWeek: (side: StepSide) => void;
  /** That the scene paints. */
  type: WorkoutType | null;
  /**
   * Picks the painting together with `type` and the view's `art`.
   */
  sex: string | null;
  program: { name: string; rhythm: string };
  /**
   * Goes into the scene's own slot, whereas `warnings` are the first thing among its children,
   * above the log.
   */
  notices: ReactNode;
  /** What the trainee should know before training. */
  warnings: ReactNode;
  /**
   * Shares a block with the week strip, so it is dimmed along with it during a workout.
   */
  reviewSlot: ReactNode;
  onOpenProgram: () => void;
  onOpenWeekPicker: () => void;
  onOpenRecap: (sessionId: string) => void;
  /**
   * For the running workout only; one that was left open is resumed through `lobby.leftOpen`.
   */
  onResumeSession: () => void;
  onFinishNow: () => void;
  /**
   * Reaches the live card as `onFinishAsk`, apart from `onFinishNow`.
   */
  onFinishSession: () => void;
  finishing: boolean;
}

/** What the scene shows. When it changes, the page turns. */
function frameOf({ live, leftOpen, art, lead }: WorkoutLobbyView): string {
  // While a workout runs, a new lead or another `art` leaves the string at `live`, so the page
  // doesn't turn under the trainee. Otherwise a lead `full-1` gives the art followed by `|full-1`,
  // and no lead leaves nothing after the bar.
  if (live) return 'live';
  return leftOpen ? 'leftOpen' : `${art}|${lead?.key ?? ''}`;
}

/** The training tab: today on a painted scene, and the week under it. */
export function WorkoutWeekTab(props: WorkoutWeekTabProps) {
  const { lobby, week, before, after, type, sex, program, notices, reviewSlot } = props;
  const { view, openDay } = lobby;
  const beats = useFrameChange(frameOf(view));
  // Dims the log, the week and the programme card, but not the warnings or the ways.
  const isLive = view.live !== null;
  // Either one takes today's date off the headline, which then gets the start of the running
  // workout or the day of the one left open.
  const { live, leftOpen } = view;
  return (
    <SceneMotionProvider beats={beats}>
      <View testID="workout-week-tab">
        <WorkoutScene
          painting={scenePainting(view.art, type, sex)}
          label={view.head}
          notices={notices}
          day={
            <LobbyHeroDay
              date={live || leftOpen ? undefined : formatTraineeDayDate(week.todayLocalDate)}
              head={view.head}
              startedAt={live?.startedAt}
              leftOpenDay={leftOpen?.day}
            />
          }
          ways={<Ways {...props} />}
        >
          {props.warnings}
          {view.log.length > 0 && (
            <SceneBlock key="log" order={1} dim={isLive}>
              <LobbyLog entries={view.log} onOpenRecap={props.onOpenRecap} />
            </SceneBlock>
          )}
          <SceneBlock key="week" order={2} dim={isLive}>
            <View className="gap-6">
              <LobbyWeek
                days={view.week}
                head={view.weekHead}
                range={view.weekRange}
                isCurrentWeek={view.isCurrentWeek}
                weekStart={week.shownWeekStart}
                loading={view.weekLoading}
                onPrevious={week.previousWeek}
                onNext={week.nextWeek}
                before={before}
                after={after}
                onLean={props.onLeanToWeek}
                onDay={openDay}
                onOpenPicker={props.onOpenWeekPicker}
              />
              {reviewSlot}
            </View>
          </SceneBlock>
          <SceneBlock key="program" order={3} dim={isLive}>
            <LobbyProgramCard {...program} onOpen={props.onOpenProgram} />
          </SceneBlock>
        </WorkoutScene>
      </View>
    </SceneMotionProvider>
  );
}

/** What there is to do now: the running workout, one that was left open, or the way to begin. */
function Ways({ lobby, onResumeSession, onFinishNow, onFinishSession, finishing }: WorkoutWeekTabProps) {
  // Two things are called `leftOpen`: the one in the view is the workout to show, and the lobby's,
  // here `choice`, holds what can be done with it.
  const { view, press, isBusy, leftOpen: choice } = lobby;
  const { live, leftOpen, lead, others } = view;
  // The three blocks have different keys, so React mounts a new one when the situation changes
  // instead of reusing the last.
  if (live) {
    return (
      <SceneBlock key="live">
        <LobbyLive
          live={live}
          onResume={onResumeSession}
          onFinishNow={onFinishNow}
          onFinishAsk={onFinishSession}
          finishing={finishing}
        />
      </SceneBlock>
    );
  }
  if (leftOpen) {
    return (
      <SceneBlock key="left-open">
        <LobbyLeftOpenBlock
          leftOpen={leftOpen}
          resuming={choice.resuming}
          onKeep={choice.keep}
          onResume={choice.resume}
          onDiscard={choice.discard}
        />
      </SceneBlock>
    );
  }
  // With neither a lead nor other actions, no block is drawn at all. `isBusy` goes to the pill and
  // the chips alike, so a pressed action shows that it waits wherever it stands.
  return (
    (lead || others.length > 0) && (
      <SceneBlock key="ways">
        <View className="gap-4">
          {lead && (
            <LobbyPill
              testID={`lobby-lead-${lead.key}`}
              content={{
                title: lead.title,
                detail: t('pages:workouts.lobby.umoRecommends', { fact: lead.fact }),
                mark: 'play',
                sparkle: true,
              }}
              busy={isBusy(lead)}
              onPress={() => press(lead)}
            />
          )}
          <LobbyChips
            actions={others}
            isBusy={isBusy}
            orLabel={lead && t('pages:workouts.lobby.or')}
            onPress={press}
          />
        </View>
      </SceneBlock>
    )
  );
}
