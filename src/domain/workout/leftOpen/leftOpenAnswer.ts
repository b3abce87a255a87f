import { onAppStateChange } from '@/platform/appState';
import { createSharedState } from '@/platform/sharedState';
import { type SessionTools, sessionObject } from '@/session/sessionObject';
import { clearToast, toastLifetimeMs } from '@/session/shell/toasts';

interface Held {
  send: () => void;
  timer: ReturnType<typeof setTimeout>;
}

/**
 * What the trainee has said of the workout that was left open. It counts on every page at once, and is sent when its undo has
 * gone, at the latest when the trainee leaves; who goes on with the workout meanwhile takes it back.
 */
function createLeftOpenAnswer({ listen }: Pick<SessionTools, 'listen'>) {
  /** The workout that waits for no answer any more. */
  const settledId = createSharedState<string | null>(null);
  let held: Held | null = null;

  function release(): Held | null {
    const released = held;
    held = null;
    if (released) clearTimeout(released.timer);
    return released;
  }
  const sendNow = () => release()?.send();
  function leave() {
    if (held) clearToast();
    sendNow();
  }
  listen(onAppStateChange, (state) => {
    if (state === 'background') leave();
  });

  return {
    settledId,
    leave,
    /** Answers the undo. */
    hold(sessionId: string, send: () => void): () => void {
      sendNow();
      settledId.set(sessionId);
      const mine = { send, timer: setTimeout(sendNow, toastLifetimeMs(true)) };
      held = mine;
      return () => {
        if (held !== mine) return;
        release();
        settledId.set(null);
      };
    },
    takeBack(): void {
      if (release()) clearToast();
      settledId.set(null);
    },
  };
}

export const leftOpenAnswer = sessionObject(createLeftOpenAnswer);
