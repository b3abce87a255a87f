import { useRouter } from 'expo-router';
import { useRef, useState } from 'react';
import { workoutHref } from '@/domain/program/workoutLinks';
import type { SessionFlow } from '@/domain/workout/flow/useSessionFlow';
import { leaveRoute } from '@/ui/chrome/leaveRoute';
import { useLeaveWhenSeen } from '@/ui/chrome/useLeaveWhenSeen';
import { usePressOnce } from '@/ui/chrome/usePressOnce';

interface Exit {
  flow: SessionFlow;
  sessionIndex: number;
  /** There is nothing to look back on, as after a reload of the page. */
  isIdle: boolean;
  /** The end of the workout isn't settled yet, or an award is still to be celebrated. */
  isWaiting: boolean;
  /** Keeps what was typed and not saved. */
  saveNote: () => void;
}

/** The way out of the summary: one press hands over what was said, and leaves as soon as nothing more is to come. */
export function useSummaryExit({ flow, sessionIndex, isIdle, isWaiting, saveNote }: Exit) {
  const router = useRouter();
  const leave = usePressOnce(() => leaveRoute(router, workoutHref(sessionIndex)));
  const [isLeaving, setLeaving] = useState(false);
  // The trainee should read why.
  if (isLeaving && flow.finishFailed) setLeaving(false);
  useLeaveWhenSeen(isIdle || (isLeaving && !isWaiting), leave);

  const isRated = useRef(false);
  return {
    isLeaving,
    done() {
      saveNote();
      if (!isRated.current) flow.rate(flow.effort, flow.effortSource);
      isRated.current = true;
      if (isWaiting) setLeaving(true);
      else leave();
    },
  };
}
