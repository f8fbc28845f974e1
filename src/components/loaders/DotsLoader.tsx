import { StyleSheet } from 'react-native';
import type { LegacyTheme } from '@/base/theme/legacy';
import type { OrbiskTheme } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { growing, PulsingDots } from './PulsingDots';

/** Three bare dots, for a part of a screen that is loading. */
export function DotsLoader({ theme }: { theme?: AnyTheme }) {
  const styles = pickStyles(theme, { legacy: Styles, orbisk: StylesOrbisk });
  return <PulsingDots pulse={growing} circleStyle={styles.dot} groupStyle={styles.row} />;
}

const shapes = (from: string, to: string) =>
  StyleSheet.create({
    row: { width: 80, marginTop: 10 },
    dot: { width: 20, height: 20, borderRadius: 10, backgroundImage: `linear-gradient(${from}, ${to})` },
  });

const Styles = ({ colors }: LegacyTheme) => shapes(...colors.loaderGradient);
const StylesOrbisk = ({ colors }: OrbiskTheme) =>
  shapes(colors.primaryBlueColors._700, colors.primaryGreenColors._400);
