/** What the phone's health store tells of today's walking. */
export interface HealthDay {
  /** The longest walk; `startedAt` is an ISO time. */
  walk: { id: string; startedAt: string } | null;
  walkMinutes: number;
}

const NO_HEALTH_DAY: HealthDay = { walk: null, walkMinutes: 0 };

/** Nothing reads the health store yet. */
export const useHealthDay = (): HealthDay => NO_HEALTH_DAY;
