/** Browsers need no such root, and their start goes without the library. */
export { View as GestureRoot } from 'react-native';
