/*
 * Shows a card of pulsing dots over a page while `visible` is set. The card is built once and then
 * put into one of two covers: a plain view on iOS, a modal window elsewhere.
 */
import { Modal, Platform, StyleSheet, View } from 'react-native';
import type { LegacyTheme } from '@/common/theme/legacy';
import { pickStyles, type AnyTheme } from '@/common/theme/pickStyles';
import { LoaderCard } from './LoaderCard';
import { growing, PulsingDots } from './PulsingDots';

/** Covers a page while it waits, and takes its touches. */
export function PageLoader({ theme, visible }: { theme?: AnyTheme; visible?: boolean }) {
  const styles = pickStyles(theme, { legacy: SpinnerStyles });
  // A missing `visible` hides it as well, and no window is mounted then.
  if (!visible) return null;
  const card = (
    <LoaderCard>
      <PulsingDots pulse={growing} circleStyle={styles.dot} groupStyle={styles.dots} />
    </LoaderCard>
  );
  // An iPhone shows one window at a time, and this one must not shut out a dialog.
  if (Platform.OS === 'ios') return <View style={styles.loaderContainerIos}>{card}</View>;
  return (
    <Modal visible transparent statusBarTranslucent navigationBarTranslucent animationType="fade">
      <View style={styles.loaderContainer}>{card}</View>
    </Modal>
  );
}

export const SpinnerStyles = ({ colors }: LegacyTheme) => {
  // `as const` keeps 'center' a literal type, which the style types demand once this is spread
  // into them.
  const centred = {
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.loaderbg,
  } as const;
  const [from, to] = colors.loaderGradient;
  // The iOS cover is positioned absolutely, so it fills its parent and not the screen, and its
  // `zIndex` lifts it over its siblings there.
  return StyleSheet.create({
    loaderContainerIos: { ...StyleSheet.absoluteFill, ...centred, width: '100%', zIndex: 999 },
    loaderContainer: { flex: 1, ...centred },
    dots: { width: 40 },
    dot: { width: 10, height: 10, borderRadius: 5, backgroundImage: `linear-gradient(${from}, ${to})` },
  });
};
