import { View, type ViewProps } from 'react-native';
import { IsMasked } from './isMasked';

const marked = { dataSet: { sensitive: '' } };

/** By its mark the journeys find what tells of a person outside of it. */
export const SensitiveView = (props: ViewProps) => (
  <IsMasked value>
    <View {...props} {...marked} />
  </IsMasked>
);
