/** Whether the trainee is out on a walk that the phone tracks; `startedAt` is an ISO time. */
export type WalkFlow = { phase: 'idle' } | { phase: 'walking'; startedAt: string };

const IDLE: WalkFlow = { phase: 'idle' };

/** Nothing starts walks yet. */
export const useWalkFlow = (): WalkFlow => IDLE;
