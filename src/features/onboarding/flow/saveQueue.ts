import { createSharedState } from '@/platform/sharedState';

/** What a step has to send. */
type SaveItem<Key> = { key: Key; persist: () => Promise<void> };
/** The step that holds the queue up, and how often it has failed in a row. */
export type SaveFailure<Key> = { key: Key; attempts: number };

/**
 * Sends answers in the background, one after another in the order in which they were given: the service takes no step
 * before the one ahead of it. One that fails stays, with everything behind it, until something is sent again.
 */
export function createSaveQueue<Key extends string>() {
  let waiting: SaveItem<Key>[] = [];
  let sending: Promise<void> | null = null;
  const failure = createSharedState<SaveFailure<Key> | null>(null);

  async function sendAll() {
    for (let item = waiting[0]; item; item = waiting[0]) {
      const { key } = item;
      try {
        await item.persist();
      } catch (error) {
        // Nobody wants it any more: it was forgotten, or a newer one has taken its place.
        if (waiting[0] !== item) continue;
        const last = failure.get();
        failure.set({ key, attempts: last?.key === key ? last.attempts + 1 : 1 });
        throw error;
      }
      // An answer that was changed meanwhile still has to go.
      waiting = waiting.filter((other) => other !== item);
      if (failure.get()?.key === key) failure.set(null);
    }
  }

  function send(): Promise<void> {
    sending ??= sendAll().finally(() => {
      sending = null;
    });
    return sending;
  }

  return {
    /** Replaces what still waits for the same step, in its place. Fails when something couldn't be sent. */
    save(item: SaveItem<Key>): Promise<void> {
      const isWaiting = waiting.some(({ key }) => key === item.key);
      waiting = isWaiting
        ? waiting.map((other) => (other.key === item.key ? item : other))
        : [...waiting, item];
      return send();
    },

    /** Settles once everything has arrived. What failed just now gets one more try. */
    async flush(): Promise<void> {
      await sending?.catch(() => {});
      await send();
    },

    reset(): void {
      waiting = [];
      failure.set(null);
    },

    failure,
  };
}
