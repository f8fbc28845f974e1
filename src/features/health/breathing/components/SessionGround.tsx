import type { ReactNode } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { ThemeContext, useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { StarsBackground } from './StarsBackground';

const atNight = ({ colors, surface, text, ...theme }: TokenizedTheme): TokenizedTheme => ({
  ...theme,
  colors,
  surface: { ...surface, surface_card: surface.surface_shadow },
  text: {
    ...text,
    text_heading: text.button_action,
    text_body: colors.neutral_100,
    text_placeholder: colors.neutral_100,
  },
});

interface Props {
  isNight: boolean;
  hasStars: boolean;
  children: ReactNode;
}

/** The background of a session. At night it is dark, and what stands on it takes the colours for that. */
export function SessionGround({ isNight, hasStars, children }: Props) {
  const day = useTokenizedTheme();
  const theme = isNight ? atNight(day) : day;
  return (
    <ThemeContext value={theme}>
      <View style={[styles.ground, { backgroundColor: theme.surface.surface_card }]}>
        {isNight && hasStars && <StarsBackground />}
        {children}
        {/* Mounted after the screen's own status bar, so that this one counts. */}
        {isNight && <StatusBar barStyle="light-content" />}
      </View>
    </ThemeContext>
  );
}

const styles = StyleSheet.create({ ground: { flex: 1 } });
