import { View, type ViewStyle } from 'react-native';

export const useTouchArea = () => ({});

const layer = {
  position: 'absolute',
  top: '50%',
  left: '50%',
  width: 'max(100%, 44px)',
  height: 'max(100%, 44px)',
  transform: 'translate(-50%, -50%)',
} as unknown as ViewStyle;

/** Lies under a control's content and takes the touches around a small one. */
export const TouchLayer = () => <View style={layer} />;
