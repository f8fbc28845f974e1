import { StyleSheet, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TransitionView } from '@/platform/movement';

/** The picture of a switch. The row that contains it handles presses. */
export function Toggle({ isOn }: { isOn: boolean }) {
  const styles = Styles(useTokenizedTheme());
  return (
    <TransitionView properties={['backgroundColor']} ms={150} style={[styles.track, isOn && styles.trackOn]}>
      <TransitionView properties={['width']} ms={150} style={[styles.space, isOn && styles.spaceOn]} />
      <View style={styles.thumb} />
    </TransitionView>
  );
}

const Styles = ({ colors, surface }: TokenizedTheme) =>
  StyleSheet.create({
    track: {
      width: 48,
      height: 28,
      flexDirection: 'row',
      padding: 3,
      borderRadius: 14,
      backgroundColor: colors.neutral_400,
    },
    trackOn: { backgroundColor: colors.status_success_500 },
    // This space moves the thumb to the other end, from left to right or from right to left.
    space: { width: 0 },
    spaceOn: { width: 20 },
    thumb: { width: 22, height: 22, borderRadius: 11, backgroundColor: surface.surface_card },
  });
