/*
 * Renders one short greeting and nothing else, with no state.
 */
import { Text } from 'react-native';

const GREETING = 'שלום';

export default function Empty() {
  return <Text>{GREETING}</Text>;
}
