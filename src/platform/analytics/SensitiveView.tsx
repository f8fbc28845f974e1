import { View, type ViewProps } from 'react-native';
import { IsMasked } from './isMasked';

/** What is drawn inside it is masked in recordings. The SDK brings a view of its own for this. */
export const SensitiveView = (props: ViewProps) => (
  <IsMasked value>
    <View {...props} />
  </IsMasked>
);
