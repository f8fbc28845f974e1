/** Browsers don't need a root component for gestures. So the gesture library isn't loaded at the start. */
export { View as GestureRoot } from 'react-native';
