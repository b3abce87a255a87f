import { StyleSheet, type ViewStyle } from 'react-native';

/** The thinnest line along the inside of a view's edge, following its corners. */
export const insetHairline = (color: string): ViewStyle => ({
  borderWidth: StyleSheet.hairlineWidth,
  borderColor: color,
});
