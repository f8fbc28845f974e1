import { StatusBar, type StatusBarProps } from 'react-native';

/** The platform's status bar, always with dark icons. On phones it is transparent and lies over the content. */
export const StatusBarLocal = (props: StatusBarProps) => (
  <StatusBar {...props} animated barStyle="dark-content" />
);
