import { Platform } from 'react-native';
import { DEVELOPMENT_HOST_SUFFIX } from './buildSettings';

/** Whether this page shows the development tools. The phone app never does, whatever its build. */
export function isDevEnvironment(): boolean {
  if (Platform.OS !== 'web' || !DEVELOPMENT_HOST_SUFFIX) return false;
  return location.hostname.endsWith(DEVELOPMENT_HOST_SUFFIX);
}
