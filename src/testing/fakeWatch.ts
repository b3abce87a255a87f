type Message = { kind: string; sessionId?: string; at: number } & Record<string, unknown>;

/**
 * A watch on the trainee's arm, for tests. It keeps the newest message of each kind, as the phone does, and the line
 * between them may lose messages, or bring them late and in the wrong order.
 */
function createFakeWatch() {
  const listeners = new Set<(event: { json: string }) => void>();
  /** What reached the phone, also while the app was closed. */
  let arrived: Message[] = [];
  let heard: Message[] = [];
  let delayed: (() => void)[] | null = null;
  let toLose = 0;

  function carry(deliver: () => void) {
    if (toLose > 0) toLose -= 1;
    else if (delayed) delayed.push(deliver);
    else deliver();
  }
  const newest = (messages: readonly Message[], kind: string) =>
    messages
      .filter((one) => one.kind === kind)
      .reduce<Message | undefined>((best, one) => (best && best.at >= one.at ? best : one), undefined);

  return {
    /** All that came from the phone, in the order in which it came. */
    heard: () => heard,
    /** What the watch shows. */
    shows: (kind: string) => newest(heard, kind),

    say(message: { kind: string; at?: number } & Record<string, unknown>) {
      const last = Math.max(0, ...heard.map(({ at }) => at), ...arrived.map(({ at }) => at));
      const at = message.at ?? Math.max(Date.now(), last + 1);
      const whole: Message = { v: 1, ...message, at };
      carry(() => {
        arrived.push(whole);
        for (const listener of listeners) listener({ json: JSON.stringify(whole) });
      });
      return whole;
    },

    loseNext(count = 1) {
      toLose = count;
    },
    /** Holds all messages back, until they come in the wrong order, each of them twice. */
    mixUp() {
      delayed = [];
      return () => {
        const late = delayed?.reverse() ?? [];
        delayed = null;
        for (const deliver of [...late, ...late]) deliver();
      };
    },
    forget() {
      arrived = [];
      heard = [];
      delayed = null;
      toLose = 0;
      listeners.clear();
    },

    /** The phone's side of the line. */
    module: {
      sendWatchLive: (json: string) => carry(() => heard.push(JSON.parse(json))),
      readWatchLive: (sessionId: string) =>
        ['place', 'numbers', 'timer'].flatMap((kind) => {
          const message = newest(
            arrived.filter((one) => one.sessionId === sessionId),
            kind,
          );
          return message ? JSON.stringify(message) : [];
        }),
      readWatchRest: () => {
        const message = newest(arrived, 'rest');
        return message ? JSON.stringify(message) : null;
      },
      readWatchWalk: () => {
        const message = newest(arrived, 'walk');
        return message ? JSON.stringify(message) : null;
      },
      addListener(_event: 'onWatchLive', listener: (event: { json: string }) => void) {
        listeners.add(listener);
        return { remove: () => listeners.delete(listener) };
      },
    },
  };
}

export const fakeWatch = createFakeWatch();
