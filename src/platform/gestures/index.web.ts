/** A browser finds gestures anywhere, and so the start can do without the library for them. */
export { View as GestureRoot } from 'react-native';
