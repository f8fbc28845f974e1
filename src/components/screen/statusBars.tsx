import { Platform, StatusBar, View, type StatusBarProps } from 'react-native';

/** The platform's status bar, always with dark signs. On phones it is see-through and lies over the content. */
export const StatusBarLocal = (given: StatusBarProps) => (
  <StatusBar {...given} animated barStyle="dark-content" />
);

/**
 * On Android the status bar and, unless `showView` is false, a space of its height, so that the content begins
 * below it. Elsewhere the safe area does this.
 */
export function FocusAwareStatusBarV2({
  showView = true,
  ...given
}: StatusBarProps & { showView?: boolean }) {
  if (Platform.OS !== 'android') return null;
  return (
    <>
      <StatusBarLocal {...given} />
      {showView && <View style={{ height: StatusBar.currentHeight }} />}
    </>
  );
}
