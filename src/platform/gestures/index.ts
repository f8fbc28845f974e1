/** Gestures are only recognised in components inside of this one. */
export { GestureHandlerRootView as GestureRoot } from 'react-native-gesture-handler';
