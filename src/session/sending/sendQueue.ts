export interface Caller<Answer> {
  resolve: (answer: Answer) => void;
  reject: (error: unknown) => void;
}

/** Most callers have nothing to add to what is done about a failure anyway. */
export function settlesWith<Answer>(callers: Caller<Answer>[]): Promise<Answer> {
  const settled = new Promise<Answer>((resolve, reject) => callers.push({ resolve, reject }));
  settled.catch(() => {});
  return settled;
}

interface Sender<Job> {
  /** Whether anything may be sent; what is left when it ends stays unsent. */
  isCurrent: () => boolean;
  /**
   * Sends the first in line, and ends with its `land` or its `refuse`. A job that is still there afterwards is carried
   * out again: whoever wants to wait before that, or for the trainee, waits in here.
   */
  carryOut: (job: Job) => Promise<unknown>;
  /** Nothing waits any more. */
  onIdle?: () => void;
}

/** What waits to be sent, one by one in the order in which it was done. */
export function createSendQueue<Job extends object, Answer>({ isCurrent, carryOut, onIdle }: Sender<Job>) {
  let jobs: readonly Job[] = [];
  const callers = new WeakMap<Job, Caller<Answer>[]>();
  let isWorking = false;

  async function work(): Promise<void> {
    if (isWorking) return;
    isWorking = true;
    try {
      for (let [job] = jobs; job && isCurrent(); [job] = jobs) await carryOut(job);
    } finally {
      // After a fault in a job the next call goes on: what waits isn't stuck until the app is started anew.
      isWorking = false;
    }
    onIdle?.();
  }

  function take(job: Job): Caller<Answer>[] {
    jobs = jobs.filter((other) => other !== job);
    return callers.get(job) ?? [];
  }

  function follow(job: Job): Promise<Answer> {
    const waiting = callers.get(job) ?? [];
    callers.set(job, waiting);
    return settlesWith(waiting);
  }

  return {
    jobs: () => jobs,
    work,

    /** Puts a job in line. Settles once it has landed or is refused. */
    add(job: Job): Promise<Answer> {
      jobs = [...jobs, job];
      return follow(job);
    },
    /** Puts a job in line before the first of those. */
    addBefore(isLater: (other: Job) => boolean, job: Job): Promise<Answer> {
      const first = jobs.findIndex(isLater);
      const at = first < 0 ? jobs.length : first;
      jobs = [...jobs.slice(0, at), job, ...jobs.slice(at)];
      return follow(job);
    },
    /** Those that go before all that is in line. */
    addFirst(earlier: readonly Job[]): void {
      jobs = [...earlier, ...jobs];
    },
    /** Settles with a job that is in line already. */
    follow,

    land(job: Job, answer: Answer): void {
      for (const { resolve } of take(job)) resolve(answer);
    },
    /** Also for one that isn't wanted any more. */
    refuse(job: Job, error: unknown): void {
      for (const { reject } of take(job)) reject(error);
    },
  };
}
