import { analytics } from './tracker';

type Permission = 'health' | 'photos' | 'camera' | 'notifications' | 'location';

const RESULTS = new Map([
  ['granted', 'granted'],
  ['askable', 'denied'],
  ['denied', 'denied'],
  ['blocked', 'blocked'],
  ['limited', 'limited'],
]);

/** Records what the trainee answered when the app asked for a permission. */
export function trackPermission(permission: Permission, state: string): void {
  analytics.track('permission_requested', { permission, result: RESULTS.get(state) ?? 'undetermined' });
}
