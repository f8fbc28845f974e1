import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { useTokenizedTheme } from '@/base/theme/tokenized';

/** A line between two sections of the page. */
export function SeparatorView() {
  const isGuest = !useSelector(signedInAccount).userId;
  const { border } = useTokenizedTheme();
  return (
    <View style={[styles.line, { borderBottomColor: border.border_default }, isGuest && styles.aboveGuest]} />
  );
}

const styles = StyleSheet.create({
  line: { borderBottomWidth: 2, marginTop: 16 },
  aboveGuest: { marginBottom: 8 },
});
