import { View, type ViewProps } from 'react-native';
import { IsMasked } from './isMasked';

const marked = { dataSet: { sensitive: '' } };

/** The mark lets the user journeys in the browser check that nothing outside of these views shows personal data. */
export const SensitiveView = (props: ViewProps) => (
  <IsMasked value>
    <View {...props} {...marked} />
  </IsMasked>
);
