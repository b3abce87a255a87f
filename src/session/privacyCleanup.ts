import type { CleanupTarget } from './controller';

/** What is removed from the device when a session ends, in the order in which it begins. */
const CLEANUP_ORDER = [
  'closeMealPhotoFlow',
  'closeProgramImport',
  'clearProgramChanged',
  'purgeLoggedMealPhotoData',
  'purgeRecentNutritionDays',
  'forgetDismissedWeek',
  'clearWalkFlow',
  'forgetWidgetCredentials',
  'forgetWatchCredentials',
  'clearActivityRoute',
  'abandonWalkSession',
] as const;

type CleanupName = (typeof CLEANUP_ORDER)[number];
type Cleanup = (sessionId?: string) => void | Promise<void>;

/** The features' own clean-ups, handed in from above. Without a session id they remove what any session left. */
export type SessionCleanups = Partial<Record<CleanupName, Cleanup>>;

/** Kept for each session apart, so that there is nothing to remove when nobody was signed in. */
const KEPT_BY_SESSION: readonly CleanupName[] = ['purgeLoggedMealPhotoData', 'purgeRecentNutritionDays'];

type Step = { key: string; run: () => void | Promise<void> };

export function createPrivacyCleanup(cleanups: SessionCleanups) {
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
      for (const step of stepsFor(target, cleanups)) steps.set(step.key, step);

      begun = Promise.all([begun, ...Array.from(steps.values(), take)]);
      finished().catch((error) => console.error('[session] local privacy cleanup failed', error));
    },
  };
}

function stepsFor(target: CleanupTarget, cleanups: SessionCleanups): Step[] {
  const sessionId = target?.kind === 'session' ? target.sessionId : undefined;
  return CLEANUP_ORDER.filter((name) => target !== null || !KEPT_BY_SESSION.includes(name)).map((name) => ({
    key: `${name} ${sessionId ?? ''}`,
    run: () => cleanups[name]?.(sessionId),
  }));
}
