import { defineTask } from 'expo-task-manager';

/** What the system hands over: the data of the event, or why there is none. */
export type BackgroundEvent = { data: unknown; error: { code: string | number; message: string } | null };
export type BackgroundTask = (event: BackgroundEvent) => Promise<unknown>;

/**
 * The system remembers a task by its name, and may start the app for it without drawing anything: it must be defined
 * while the entry loads.
 */
export const defineBackgroundTask = (name: string, run: BackgroundTask): void => defineTask(name, run);
