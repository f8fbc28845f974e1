import { StyleSheet } from 'react-native';
import type { LegacyTheme } from '@/base/theme/legacy';
import type { OrbiskTheme } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { growingDots, PulsingDots } from './PulsingDots';

/** Three dots without a background, for a part of a screen that is loading. */
export function DotsLoader({ theme }: { theme?: AnyTheme }) {
  const styles = pickStyles(theme, { legacy: Styles, orbisk: StylesOrbisk });
  return <PulsingDots pulse={growingDots} circleStyle={styles.dot} groupStyle={styles.row} />;
}

const createStyles = (from: string, to: string) =>
  StyleSheet.create({
    row: { width: 80, marginTop: 10 },
    dot: { width: 20, height: 20, borderRadius: 10, backgroundImage: `linear-gradient(${from}, ${to})` },
  });

const Styles = ({ colors }: LegacyTheme) => createStyles(...colors.loaderGradient);
const StylesOrbisk = ({ colors }: OrbiskTheme) =>
  createStyles(colors.primaryBlueColors._700, colors.primaryGreenColors._400);
