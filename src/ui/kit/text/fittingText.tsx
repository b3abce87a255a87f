import { Text } from 'react-native';

/** A text that shrinks to its lines: the phone does that by itself. */
export const FittingText = Text;
