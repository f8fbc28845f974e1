import { Platform, StatusBar, View, type StatusBarProps } from 'react-native';
import { StatusBarLocal } from './statusBars';

interface Props extends StatusBarProps {
  /** Whether the content begins below the status bar, or under it. */
  showView?: boolean;
}

/** The status bar of a screen without a `Screen` around it. Only Android needs it: elsewhere the safe area does this. */
export function FocusAwareStatusBarV2({ showView = true, ...given }: Props) {
  if (Platform.OS !== 'android') return null;
  return (
    <>
      <StatusBarLocal {...given} />
      {showView && <View style={{ height: StatusBar.currentHeight }} />}
    </>
  );
}
