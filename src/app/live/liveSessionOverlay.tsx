import { useRouter, useSegments } from 'expo-router';
import { STACK_SCREENS } from '@/app/root/stackTable';
import { liveSessionDisplayTitle } from '@/domain/program/liveSession';
import { modeLabel, modeResumeLabel } from '@/domain/walks/activityModes';
import { useActiveWalkMode } from '@/domain/walks/walkFlow';
import { useWalkClock } from '@/domain/watch/walkPause';
import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';
import { useFocusCursorMark } from '@/domain/workout/focus/cursorMemory';
import { liveSessionGlance } from '@/domain/workout/focus/liveSessionGlance';
import { workoutClock } from '@/domain/workout/live/workoutClock';
import { t } from '@/session/i18n/t';
import { useIsResting } from '@/session/shell/restTimer';
import { livePillBottom, livePillStackBottom, REST_BAR_BLOCK } from '@/ui/chrome/pillMetrics';
import { useWebTabBarInset } from '@/ui/chrome/tabBarInset';
import { useFontScale } from '@/ui/kit/text/textScale';
import { LiveWorkoutPill } from './liveWorkoutPill';
import { type LiveSession, useLiveSession } from './useLiveSession';

/** The pills of what runs now: a walk, and a workout above it. */
export function LiveSessionOverlay() {
  const router = useRouter();
  const screen = STACK_SCREENS[useSegments().join('/')];
  const live = useLiveSession();
  const mode = useActiveWalkMode();
  const clock = useWalkClock();
  const resting = useIsResting();
  const fontScale = useFontScale();
  const bottom = livePillBottom(useWebTabBarInset());
  if (screen?.withoutPill) return null;

  return (
    <>
      {clock && (
        <LiveWorkoutPill
          {...clock}
          title={modeLabel(mode)}
          bottom={resting ? bottom + REST_BAR_BLOCK : bottom}
          resumeLabel={modeResumeLabel(mode)}
          elapsedLabel={t('app:walk.elapsedLabel')}
          onResume={() => router.push('/walk')}
        />
      )}
      {/* A rest shows its workout in the bar that counts it down. */}
      {live && !live.hasCard && !resting && (
        <WorkoutPill live={live} bottom={clock ? livePillStackBottom(bottom, fontScale) : bottom} />
      )}
    </>
  );
}

function WorkoutPill({ live, bottom }: { live: LiveSession; bottom: number }) {
  const { session, program, planSession, open } = live;
  const done = useActiveWorkoutSession().data?.session;
  const mark = useFocusCursorMark(session.id);
  return (
    <LiveWorkoutPill
      title={liveSessionDisplayTitle(program, session)}
      {...(done ? workoutClock(done) : { startedAt: session.startedAt })}
      glance={done && liveSessionGlance(done, planSession, mark)}
      bottom={bottom}
      resumeLabel={t('training:session.resumeCta')}
      elapsedLabel={t('training:session.elapsedLabel')}
      onResume={open}
    />
  );
}
