import { failure, SESSION_CHANGED } from '@/session/failures';
import { type SessionTools, sessionObject } from '@/session/sessionObject';
import { createLateArrivals, type Standing } from './lateArrivals';
import { type Patience, sendAgain } from './sendAgain';
import { createSendQueue } from './sendQueue';
import { mayStillGoThrough, wasLost } from './wasLost';

interface Save {
  /** What it is that gets a new value, such as one of several switches. */
  thing: string;
  send: (signal: AbortSignal) => Promise<unknown>;
  patience?: Patience<unknown>;
  standing?: Standing;
}

/**
 * One line for all that is saved of a kind, whatever page it comes from. Sent side by side, an earlier value that got lost
 * on a bad line would come again after a later one. A newer value of the same thing takes the place of one that still
 * waits, and whoever asked for either hears what became of the newer.
 */
export function createSaveLine({ isCurrent }: Pick<SessionTools, 'isCurrent'>) {
  const lateArrivals = createLateArrivals<Save>(
    { isCurrent },
    {
      jobs: () => queue.jobs(),
      sendOnceMore(save) {
        queue.add({ ...save }).then(save.standing?.onRestored, () => {});
        queue.work();
      },
    },
  );
  const newerThan = (save: Save) =>
    queue.jobs().find((other) => other !== save && other.thing === save.thing);

  const queue = createSendQueue<Save, unknown>({
    isCurrent,
    async carryOut(save) {
      const isWorthMoreToo = save.patience?.isWorthMore ?? mayStillGoThrough;
      const isWorthMore = (error: unknown) => {
        if (wasLost(error)) lateArrivals.givenUp(save);
        return isWorthMoreToo(error) && !newerThan(save);
      };
      try {
        const answer = await sendAgain(save.send, { ...save.patience, isWorthMore });
        lateArrivals.landed(save);
        queue.land(save, answer);
      } catch (error) {
        const newer = newerThan(save);
        if (newer && mayStillGoThrough(error)) queue.land(save, queue.follow(newer));
        else queue.refuse(save, error);
      }
    },
    /** What is left then was asked for by a trainee who has signed out. */
    onIdle() {
      for (const save of queue.jobs()) queue.refuse(save, failure('the session has ended', SESSION_CHANGED));
    },
  });

  return <Answer>(
    thing: string,
    send: (signal: AbortSignal) => Promise<Answer>,
    { standing, ...patience }: Patience<Answer> & { standing?: Standing } = {},
  ): Promise<Answer> => {
    const next: Save = { thing, send, patience: patience as Patience<unknown>, standing };
    // The first in line is on its way.
    const waiting = queue
      .jobs()
      .slice(1)
      .find((save) => save.thing === thing);
    if (waiting) Object.assign(waiting, next);
    const settled = waiting ? queue.follow(waiting) : queue.add(next);
    queue.work();
    return settled as Promise<Answer>;
  };
}

/** The session's line for one kind of thing; `useSessionObject` brings it. */
export const saveLine = () => sessionObject(createSaveLine);
