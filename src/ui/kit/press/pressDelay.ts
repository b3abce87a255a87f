import { Platform } from 'react-native';

/** How long a touch lasts before it shows as a press. Browsers' pressables know the property by another name. */
export const pressDelay = (ms: number) =>
  Platform.OS === 'web' ? { delayPressIn: ms } : { unstable_pressDelay: ms };
