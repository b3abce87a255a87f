import { Platform } from 'react-native';
import {
  aggregateRecord,
  getGrantedPermissions,
  getSdkStatus,
  initialize,
  insertRecords,
  openHealthConnectSettings,
  readRecord,
  readRecords,
  requestPermission,
  SdkAvailabilityStatus,
} from 'react-native-health-connect';
import type {
  HealthAccess,
  HealthFilter,
  HealthRoutePoint,
  HealthSession,
  HealthTotal,
  HealthWeight,
  NewHealthSession,
} from './healthRecords';

const timeRange = ({ startTime, endTime }: HealthFilter) =>
  endTime === undefined
    ? ({ operator: 'after', startTime } as const)
    : ({ operator: 'between', startTime, endTime } as const);

const metres = (value: number) => ({ value, unit: 'meters' }) as const;
/** Its bridge refuses a route without all three lengths: what isn't known is told as sea level, give or take 10 km. */
const ANYWHERE = metres(10_000);

const isInstalled = async () => (await getSdkStatus()) === SdkAvailabilityStatus.SDK_AVAILABLE;

/** The phone's health store. Every call may fail, and but for `prepare` none works before that has answered true. */
export const health = {
  /** The system's own number, as the store needs a certain one. */
  apiLevel: (): number | null => (typeof Platform.Version === 'number' ? Platform.Version : null),

  /** Whether the store is there and lets itself be opened. */
  prepare: async (): Promise<boolean> => (await isInstalled()) && initialize(),

  granted: async (): Promise<HealthAccess[]> => (await getGrantedPermissions()) as HealthAccess[],
  /** One question for all of them. Its answer isn't told: it is empty when somebody only goes back, whatever stood before. */
  async request(wanted: readonly HealthAccess[]): Promise<void> {
    await requestPermission([...wanted] as Parameters<typeof requestPermission>[0]);
  },

  async openSettings(): Promise<void> {
    // To ask for a screen that isn't there would end the app.
    if (!(await isInstalled())) throw new Error('This phone has no health store');
    openHealthConnectSettings();
  },

  /** The steps, metres or kilocalories of a time; 0 when there are none. */
  async total(what: HealthTotal, startTime: string, endTime: string): Promise<number> {
    const timeRangeFilter = timeRange({ startTime, endTime });
    switch (what) {
      case 'Steps':
        return (await aggregateRecord({ recordType: what, timeRangeFilter })).COUNT_TOTAL;
      case 'Distance':
        return (await aggregateRecord({ recordType: what, timeRangeFilter })).DISTANCE.inMeters;
      case 'ActiveCaloriesBurned':
        return (await aggregateRecord({ recordType: what, timeRangeFilter })).ACTIVE_CALORIES_TOTAL
          .inKilocalories;
      case 'TotalCaloriesBurned':
        return (await aggregateRecord({ recordType: what, timeRangeFilter })).ENERGY_TOTAL.inKilocalories;
    }
  },

  /** One page, newest first; the next one comes with the token that this one brings. */
  async sessions(
    filter: HealthFilter,
    pageToken?: string,
  ): Promise<{ records: HealthSession[]; pageToken?: string }> {
    const page = await readRecords('ExerciseSession', {
      timeRangeFilter: timeRange(filter),
      ascendingOrder: false,
      ...(pageToken && { pageToken }),
    });
    const records = page.records.map(({ metadata, exerciseType, startTime, endTime }) => ({
      id: metadata?.id,
      exerciseType,
      startTime,
      endTime,
    }));
    return { records, pageToken: page.pageToken || undefined };
  },

  async session(id: string): Promise<HealthSession & { route: HealthRoutePoint[] }> {
    const { exerciseType, startTime, endTime, exerciseRoute } = await readRecord('ExerciseSession', id);
    const route = (exerciseRoute?.route ?? []).map(({ time, latitude, longitude }) => ({
      time,
      latitude,
      longitude,
    }));
    return { id, exerciseType, startTime, endTime, route };
  },

  /** One page, newest first. */
  async weights(filter: HealthFilter, pageSize: number): Promise<HealthWeight[]> {
    const { records } = await readRecords('Weight', {
      timeRangeFilter: timeRange(filter),
      ascendingOrder: false,
      pageSize,
    });
    return records.map(({ metadata, time, weight }) => ({
      id: metadata?.id,
      time,
      kg: weight.inKilograms,
      origin: metadata?.dataOrigin ?? '',
    }));
  },

  async addSession({ route, ...session }: NewHealthSession): Promise<void> {
    const exerciseRoute = {
      route: route.map(({ accuracy, ...point }) => ({
        ...point,
        horizontalAccuracy: accuracy === undefined ? ANYWHERE : metres(accuracy),
        verticalAccuracy: ANYWHERE,
        altitude: metres(0),
      })),
    };
    await insertRecords([
      { recordType: 'ExerciseSession', ...session, ...(route.length > 0 && { exerciseRoute }) },
    ]);
  },

  async addDistance(startTime: string, endTime: string, kilometres: number): Promise<void> {
    const distance = { value: kilometres, unit: 'kilometers' } as const;
    await insertRecords([{ recordType: 'Distance', startTime, endTime, distance }]);
  },
};
