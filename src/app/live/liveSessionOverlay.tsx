import { useRouter, useSegments } from 'expo-router';
import { STACK_SCREENS } from '@/app/root/stackTable';
import { liveSessionDisplayTitle } from '@/domain/program/liveSession';
import { useWalkFlow } from '@/domain/walks/walkFlow';
import { useActiveWorkoutSession } from '@/domain/workout/cache/useActiveWorkoutSession';
import { useFocusCursorMark } from '@/domain/workout/focus/cursorMemory';
import { liveSessionGlance } from '@/domain/workout/focus/liveSessionGlance';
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
  const walk = useWalkFlow();
  const resting = useIsResting();
  const fontScale = useFontScale();
  const bottom = livePillBottom(useWebTabBarInset());
  const walking = walk.phase === 'walking';
  if (screen?.withoutPill) return null;

  return (
    <>
      {walking && (
        <LiveWorkoutPill
          title={t('app:walk.title')}
          startedAt={walk.startedAt}
          bottom={resting ? bottom + REST_BAR_BLOCK : bottom}
          resumeLabel={t('app:walk.resumeLabel')}
          onResume={() => router.push('/walk')}
        />
      )}
      {/* A rest shows its workout in the bar that counts it down. */}
      {live && !live.hasCard && !resting && (
        <WorkoutPill live={live} bottom={walking ? livePillStackBottom(bottom, fontScale) : bottom} />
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
      startedAt={session.startedAt}
      glance={done && liveSessionGlance(done, planSession, mark)}
      bottom={bottom}
      resumeLabel={t('training:session.resumeCta')}
      onResume={open}
    />
  );
}
