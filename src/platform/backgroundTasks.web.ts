import type { BackgroundEvent, BackgroundTask } from './backgroundTasks';

export type { BackgroundEvent, BackgroundTask };

const tasks = new Map<string, BackgroundTask>();

/** No browser starts a task: a walk does, in the system's place. */
const appTasks = {
  run: (name: string, data: unknown): Promise<unknown> | undefined =>
    tasks.get(name)?.({ data, error: null }),
};
Object.assign(globalThis, { appTasks });

export const defineBackgroundTask = (name: string, run: BackgroundTask): void => void tasks.set(name, run);
