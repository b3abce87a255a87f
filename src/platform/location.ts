import * as Location from 'expo-location';
import { fixOf, type LocationFix } from './locationFix';

/** "askable" can still be asked for; a refusal for good only changes in the system's settings. */
export type LocationAccess = { granted: boolean; canAskAgain: boolean };
/** Android shows it for as long as the app follows the phone's way. */
export type LastingNotification = { title: string; body: string };

/** Who lets the app know the neighbourhood alone would find an empty way: that isn't granted, and asked for once more. */
const access = ({ granted, canAskAgain, android }: Location.LocationPermissionResponse): LocationAccess => ({
  granted: granted && android?.accuracy !== 'coarse',
  canAskAgain,
});

/** The phone's way, as precise as it tells it. */
const ON_THE_WAY = { accuracy: Location.Accuracy.BestForNavigation, distanceInterval: 5 };
/**
 * With the app away, what was found in this time is handed over together: Android starts a job each time, and puts an app's
 * jobs off once they have taken too long in all.
 */
const AWAY_INTERVAL_MS = 10_000;

export const location = {
  readAccess: async (): Promise<LocationAccess> => access(await Location.getForegroundPermissionsAsync()),
  requestAccess: async (): Promise<LocationAccess> =>
    access(await Location.requestForegroundPermissionsAsync()),

  /** Where the phone is now, roughly; null where that can't be told. */
  here: async (): Promise<LocationFix | null> =>
    fixOf(await Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.Balanced })),

  /** Follows the phone while the app is on the screen; answers the function that ends it. */
  async watch(listener: (fix: LocationFix) => void): Promise<() => void> {
    const watcher = await Location.watchPositionAsync(ON_THE_WAY, (place) => listener(fixOf(place)));
    return () => watcher.remove();
  },

  areUpdatesRunning: (task: string): Promise<boolean> => Location.hasStartedLocationUpdatesAsync(task),

  /**
   * Follows the phone with the app away, too, and hands what it finds to the background task of that name. Only an app
   * on the screen may begin it. Answers false where there is no such thing: `watch` is left then.
   */
  async startUpdates(task: string, notification: LastingNotification): Promise<boolean> {
    await Location.startLocationUpdatesAsync(task, {
      ...ON_THE_WAY,
      deferredUpdatesInterval: AWAY_INTERVAL_MS,
      activityType: Location.ActivityType.Fitness,
      pausesUpdatesAutomatically: false,
      showsBackgroundLocationIndicator: true,
      foregroundService: { notificationTitle: notification.title, notificationBody: notification.body },
    });
    return true;
  },

  stopUpdates: (task: string): Promise<void> => Location.stopLocationUpdatesAsync(task),
};
