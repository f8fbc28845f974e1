/*
 * Shows pulsing dots on a card in the middle of a full-screen modal. The modal is visible from the
 * moment it mounts and there is no prop to hide it, so the caller shows and hides it by rendering
 * it or not.
 */
import { Modal, StyleSheet, View } from 'react-native';
import type { LegacyTheme } from '@/common/theme/legacy';
import { pickStyles, type AnyTheme } from '@/common/theme/pickStyles';
import { LoaderCard } from './LoaderCard';
import { PulsingDots, swelling } from './PulsingDots';

/** Covers the whole screen and takes every touch for as long as it is there. */
export function Loader({ theme }: { theme?: AnyTheme }) {
  const styles = pickStyles(theme, { legacy: Styles });
  return (
    <Modal visible transparent statusBarTranslucent navigationBarTranslucent animationType="fade">
      <View style={styles.backdrop}>
        <LoaderCard>
          <PulsingDots pulse={swelling} circleStyle={styles.dot} groupStyle={styles.row} />
        </LoaderCard>
      </View>
    </Modal>
  );
}

/**
 * Each dot is a circle because its radius, 5, is half its side of 10. The margins of two
 * neighbours leave 10 between them.
 */
const Styles = ({ colors }: LegacyTheme) =>
  StyleSheet.create({
    backdrop: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.backgroundOpacityColor,
    },
    row: { justifyContent: 'center' },
    dot: { width: 10, height: 10, margin: 5, borderRadius: 5, backgroundColor: colors.ePharmacy.tabBarColor },
  });
