import { View, type ViewProps } from 'react-native';

/** Contains tabs, of which one is selected. On an iPhone, VoiceOver calls them buttons outside of this view. */
export const TabList = (props: ViewProps) => (
  <View {...props} accessibilityRole="tabbar" collapsable={false} />
);
