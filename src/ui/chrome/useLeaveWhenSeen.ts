import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';

/** For a page that leaves by itself once it is over: only when looked at, or it would take along what lies over it. */
export function useLeaveWhenSeen(isOver: boolean, leave: () => void): void {
  const latest = useEffectEvent(leave);
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isOver && isFocused) latest();
  }, [isOver, isFocused]);
}
