import type { CleanupTarget } from './controller';
import { forgetSessionRecords } from './deviceRecords';

type Cleanup = (sessionId?: string) => void | Promise<void>;

/** What features do when a session ends, under names of their own. Their device records go by themselves. */
export type SessionCleanups = {
  /** Ends what goes on, whoever was signed in. */
  endings?: Record<string, Cleanup>;
  /** Removes what a session left on the device; without an id, what any session left. */
  purges?: Record<string, Cleanup>;
};

type Step = { key: string; run: () => void | Promise<void> };

export function createPrivacyCleanup({ endings = {}, purges = {} }: SessionCleanups) {
  let begun: Promise<unknown> = Promise.resolve();
  /** What failed, and with it stays on the device until the next clean-up tries again. */
  const unpurged = new Map<string, { step: Step; error: unknown }>();

  async function take(step: Step) {
    try {
      await step.run();
    } catch (error) {
      unpurged.set(step.key, { step, error });
    }
  }

  function stepsFor(target: CleanupTarget): Step[] {
    const sessionId = target?.kind === 'session' ? target.sessionId : undefined;
    // There is nothing to remove when nobody was signed in.
    const wanted = { ...endings, ...(target && { records: forgetSessionRecords, ...purges }) };
    return Object.entries(wanted).map(([name, run]) => ({
      key: `${name} ${sessionId ?? ''}`,
      run: () => run(sessionId),
    }));
  }

  /** Settles once every clean-up begun so far has; fails while anything is still unpurged. */
  async function finished(): Promise<void> {
    await begun;
    for (const { error } of unpurged.values()) throw error;
  }

  return {
    finished,

    /** Begins every step at once, none waiting for another. */
    begin(target: CleanupTarget, resetNotifications: () => Promise<void>): void {
      const steps = new Map<string, Step>();
      for (const [key, { step }] of unpurged) steps.set(key, step);
      unpurged.clear();
      steps.set('notifications', { key: 'notifications', run: resetNotifications });
      for (const step of stepsFor(target)) steps.set(step.key, step);

      begun = Promise.all([begun, ...Array.from(steps.values(), take)]);
      finished().catch((error) => console.error('[session] local privacy cleanup failed', error));
    },
  };
}
