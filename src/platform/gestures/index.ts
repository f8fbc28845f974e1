/** Gestures are found only in views under this one. */
export { GestureHandlerRootView as GestureRoot } from 'react-native-gesture-handler';
