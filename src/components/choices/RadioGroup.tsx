import { View, type ViewProps } from 'react-native';

/** Holds radios, of which one is chosen. */
export const RadioGroup = (given: ViewProps) => <View {...given} accessibilityRole="radiogroup" />;
