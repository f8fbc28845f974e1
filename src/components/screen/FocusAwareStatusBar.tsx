import { useIsFocused } from '@react-navigation/native';
import { StatusBar, StyleSheet, View, type StatusBarProps } from 'react-native';

interface Props {
  barStyle?: StatusBarProps['barStyle'];
  backgroundColor?: string;
}

/** The status bar of the focused screen, with the screen's colour behind it. */
export function FocusAwareStatusBar({ barStyle, backgroundColor }: Props) {
  if (!useIsFocused()) return null;
  return (
    <>
      <StatusBar barStyle={barStyle} />
      <View style={[styles.band, { backgroundColor }]} />
    </>
  );
}

const styles = StyleSheet.create({
  band: { position: 'absolute', top: 0, start: 0, width: '100%', height: 60 },
});
