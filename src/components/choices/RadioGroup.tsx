import { View, type ViewProps } from 'react-native';

/** Contains radio buttons, of which one is selected. */
export const RadioGroup = (props: ViewProps) => <View {...props} accessibilityRole="radiogroup" />;
