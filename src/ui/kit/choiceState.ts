import { Platform } from 'react-native';

/** For a button that stands for a choice: phones announce it as selected, browsers as pressed. */
export const choiceState = (selected: boolean | undefined) =>
  Platform.OS === 'web' ? { 'aria-pressed': selected } : { 'aria-selected': selected };
