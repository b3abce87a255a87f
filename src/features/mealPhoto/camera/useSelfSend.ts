import { useEffect, useEffectEvent, useState } from 'react';
import { isScreenReaderOn } from '@/platform/screenReader';

/** Long enough to see the shot and to touch it. */
export const SELF_SEND_MS = 3_000;

/**
 * Sends a first shot by itself, so that a meal takes one press: whoever wants to add something touches the screen, and
 * then sends it themselves. Nothing hurries a trainee who listens to the screen.
 */
export function useSelfSend(active: boolean, onSend: () => void) {
  const [state, setState] = useState<'counting' | 'stopped'>('stopped');
  const send = useEffectEvent(onSend);

  useEffect(() => {
    if (!active) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let wanted = true;
    isScreenReaderOn().then((listening) => {
      if (!wanted || listening) return;
      setState('counting');
      timer = setTimeout(send, SELF_SEND_MS);
    });
    return () => {
      wanted = false;
      clearTimeout(timer);
      setState('stopped');
    };
  }, [active]);
  return state === 'counting';
}
