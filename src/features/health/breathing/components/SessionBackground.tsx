import type { ReactNode } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { ThemeContext, useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { StarsBackground } from './StarsBackground';

const toNightTheme = ({ colors, surface, text, ...theme }: TokenizedTheme): TokenizedTheme => ({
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

/** The background of a session. At night it's dark, and its children get the colours for a dark background. */
export function SessionBackground({ isNight, hasStars, children }: Props) {
  const dayTheme = useTokenizedTheme();
  const theme = isNight ? toNightTheme(dayTheme) : dayTheme;
  return (
    <ThemeContext value={theme}>
      <View style={[styles.background, { backgroundColor: theme.surface.surface_card }]}>
        {isNight && hasStars && <StarsBackground />}
        {children}
        {/* Mounted after the screen's own status bar, so that this one counts. */}
        {isNight && <StatusBar barStyle="light-content" />}
      </View>
    </ThemeContext>
  );
}

const styles = StyleSheet.create({ background: { flex: 1 } });
