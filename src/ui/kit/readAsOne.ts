import { Platform } from 'react-native';

/** For pieces that are read out as one text, by the label beside this. In browsers only a picture has such a label. */
export const READ_AS_ONE =
  Platform.OS === 'web'
    ? ({ role: 'img' } as const)
    : ({ accessible: true, accessibilityRole: 'text' } as const);
