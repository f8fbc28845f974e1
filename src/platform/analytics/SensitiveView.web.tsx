import { View, type ViewProps } from 'react-native';

const marked = { dataSet: { sensitive: '' } };

/** By its mark the journeys find what tells of a person outside of it. */
export const SensitiveView = (props: ViewProps) => <View {...props} {...marked} />;
