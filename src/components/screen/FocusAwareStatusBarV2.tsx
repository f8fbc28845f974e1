import { Platform, StatusBar, View, type StatusBarProps } from 'react-native';
import { StatusBarLocal } from './statusBars';

interface Props extends StatusBarProps {
  /** Whether the content begins below the status bar, not behind it. */
  showView?: boolean;
}

/** The status bar of a screen without `Screen`. Only Android needs it: on other systems the safe area is enough. */
export function FocusAwareStatusBarV2({ showView = true, ...rest }: Props) {
  if (Platform.OS !== 'android') return null;
  return (
    <>
      <StatusBarLocal {...rest} />
      {showView && <View style={{ height: StatusBar.currentHeight }} />}
    </>
  );
}
