import {
  EXERCISE_TYPES,
  type HealthRoutePoint,
  type HealthTotal,
  type NewHealthSession,
} from './healthRecords';

/** Of a moment, or of all the time until another one. */
export type HealthAmount = { what: HealthTotal; at: string; until?: string; value: number };

const MINUTES = 32;
const HOME = { latitude: 32.0853, longitude: 34.7818 };
const HALF_ROUND = 0.004;

/** Once around the block, about two kilometres and a half. */
const roundFrom = (start: Date): HealthRoutePoint[] =>
  Array.from({ length: MINUTES * 2 + 1 }, (_, index) => {
    const angle = (index / MINUTES) * Math.PI;
    return {
      time: new Date(start.getTime() + index * 30_000).toISOString(),
      latitude: HOME.latitude + HALF_ROUND * Math.sin(angle),
      longitude: HOME.longitude + HALF_ROUND * (1 - Math.cos(angle)),
    };
  });

/** A month of somebody who takes a walk every third evening, for who tries the app out in a browser. */
export function sampleHealth() {
  const amounts: HealthAmount[] = [];
  const sessions: (NewHealthSession & { id: string })[] = [];
  const now = new Date();
  for (let back = 0; back < 30; back += 1) {
    const at = (hour: number, minute = 0) =>
      new Date(now.getFullYear(), now.getMonth(), now.getDate() - back, hour, minute);
    amounts.push({ what: 'Steps', at: at(0).toISOString(), value: 3000 + ((back * 2713) % 6000) });
    if (back % 3 !== 1) continue;
    const startTime = at(18).toISOString();
    const endTime = at(18, MINUTES).toISOString();
    const route = roundFrom(at(18));
    sessions.push({ id: startTime, exerciseType: EXERCISE_TYPES.WALKING, startTime, endTime, route });
    amounts.push({ what: 'Steps', at: startTime, value: 3400 });
    amounts.push({ what: 'Distance', at: startTime, value: 2530 });
    amounts.push({ what: 'ActiveCaloriesBurned', at: startTime, value: 140 });
  }
  return { amounts, sessions };
}
