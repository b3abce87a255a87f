import { useRouter, useSegments } from 'expo-router';
import { STACK_SCREENS } from '@/app/root/stackTable';
import { liveSessionDisplayTitle } from '@/domain/program/liveSession';
import { useWalkFlow } from '@/domain/walks/walkFlow';
import { useFocusCursorMark } from '@/domain/workout/focus/cursorMemory';
import { liveSessionGlance } from '@/domain/workout/focus/liveSessionGlance';
import { t } from '@/session/i18n/t';
import { useIsResting } from '@/session/shell/restTimer';
import { livePillBottom, livePillStackBottom, REST_BAR_BLOCK } from '@/ui/chrome/pillMetrics';
import { useWebTabBarInset } from '@/ui/chrome/tabBarInset';
import { useFontScale } from '@/ui/kit/text/textScale';
import { LiveWorkoutPill } from './liveWorkoutPill';
import { useLiveSession } from './useLiveSession';

/** The pills of what runs now: a walk, and a workout above it. */
export function LiveSessionOverlay() {
  const router = useRouter();
  const screen = STACK_SCREENS[useSegments().join('/')];
  const live = useLiveSession();
  const mark = useFocusCursorMark(live?.session.id);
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
        <LiveWorkoutPill
          title={liveSessionDisplayTitle(live.program, live.session)}
          startedAt={live.session.startedAt}
          glance={liveSessionGlance(live.session, live.planSession, mark)}
          bottom={walking ? livePillStackBottom(bottom, fontScale) : bottom}
          resumeLabel={t('training:session.resumeCta')}
          onResume={live.open}
        />
      )}
    </>
  );
}
