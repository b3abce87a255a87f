import type { ReactNode } from 'react';
import { useWalkFlow } from '@/domain/walks/walkFlow';
import { FloatingSessionClearanceProvider } from '@/ui/chrome/clearance';
import { ResumeSessionContext } from '@/ui/chrome/resumeSession';
import { useLiveSession } from './useLiveSession';

/** Tells the screens inside of the workout and the walk that run now. */
export function LiveSurroundings({ children }: { children: ReactNode }) {
  const live = useLiveSession();
  const walking = useWalkFlow().phase === 'walking';
  return (
    <FloatingSessionClearanceProvider pills={Number(live !== null && !live.hasCard) + Number(walking)}>
      <ResumeSessionContext value={live?.open ?? null}>{children}</ResumeSessionContext>
    </FloatingSessionClearanceProvider>
  );
}
