import { View, type ViewProps } from 'react-native';
import { IsMasked } from './isMasked';

/** Recordings mask everything inside this view. The SDK has its own view for this, which will replace this one. */
export const SensitiveView = (props: ViewProps) => (
  <IsMasked value>
    <View {...props} />
  </IsMasked>
);
