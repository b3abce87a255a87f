/** Stands around everything that is dragged, on phones once in every window. */
export { GestureHandlerRootView as GestureRoot } from 'react-native-gesture-handler';
