import { View, type ViewProps } from 'react-native';

/** Contains tabs, of which one is selected. */
export const TabList = (props: ViewProps) => <View {...props} accessibilityRole="tablist" />;
