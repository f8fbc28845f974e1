import { useEffect, type PropsWithChildren } from 'react';
import { Dimensions, StyleSheet } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider, type Metrics } from 'react-native-safe-area-context';
import { supportedCountryCodes, supportedLanguageCodes } from '@/base/constants/app';
import { DirectionRoot } from '@/base/texts/DirectionRoot';
import { ThemeProvider as OrbiskThemeProvider } from '@/base/theme/orbisk';
import { ThemeProvider as TokenizedThemeProvider } from '@/base/theme/tokenized';
import { GestureRoot } from '@/platform/gestures';
import { launchScreen } from '@/platform/launchScreen';

interface Props {
  language?: string | null;
  country?: string | null;
}

/** Browsers report the safe areas only after the first render. Until then, assume that there are none. */
const windowMetrics = (): Metrics => ({
  insets: { top: 0, bottom: 0, left: 0, right: 0 },
  frame: { x: 0, y: 0, ...Dimensions.get('window') },
});

/** What every screen needs around it: text direction, gestures, safe areas, and themes for the language and country. */
export function AppProviders({ language, country, children }: PropsWithChildren<Props>) {
  // Hides the launch screen after the first render.
  useEffect(launchScreen.end, []);
  return (
    <GestureRoot style={styles.whole}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics ?? windowMetrics()}>
        <DirectionRoot>
          <TokenizedThemeProvider language={language || supportedLanguageCodes.EN}>
            <OrbiskThemeProvider country={country || supportedCountryCodes.AE}>
              {children}
            </OrbiskThemeProvider>
          </TokenizedThemeProvider>
        </DirectionRoot>
      </SafeAreaProvider>
    </GestureRoot>
  );
}

const styles = StyleSheet.create({ whole: { flex: 1 } });
