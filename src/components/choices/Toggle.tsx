import { StyleSheet, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TransitionView } from '@/platform/movement';

/** How a switch stands. What can be pressed is the row around it. */
export function Toggle({ isOn }: { isOn: boolean }) {
  const styles = Styles(useTokenizedTheme());
  return (
    <TransitionView of={['backgroundColor']} ms={150} style={[styles.track, isOn && styles.trackOn]}>
      <TransitionView of={['width']} ms={150} style={[styles.space, isOn && styles.spaceOn]} />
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
    // It pushes the thumb to the other end, whichever side that is.
    space: { width: 0 },
    spaceOn: { width: 20 },
    thumb: { width: 22, height: 22, borderRadius: 11, backgroundColor: surface.surface_card },
  });
