import { StatusBar, type StatusBarProps } from 'react-native';

/** The platform's status bar, always with dark signs. On phones it is see-through and lies over the content. */
export const StatusBarLocal = (given: StatusBarProps) => (
  <StatusBar {...given} animated barStyle="dark-content" />
);
