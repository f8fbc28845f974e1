import { useEffect, type ComponentProps } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import type { FallbackProps } from '@/base/navigation/ErrorBoundary';
import { navigationRef } from '@/base/navigation/ref';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { Appear } from '@/platform/movement/appear';
import { restartAfterRelease } from '@/platform/release';
import { clearCache } from '@/server/network/memoryCache';
import { useIsOffline } from '../useIsOffline';
import { restartWithoutAnswers, useCrashReport } from './ErrorComponent';

/** Shown while the file of a screen is loading. The spinner appears late, since most files load faster. */
function Loading() {
  const t = useText();
  const { colors, surface } = useTokenizedTheme();
  return (
    <View style={[styles.screen, { backgroundColor: surface.surface_card }]}>
      <Appear ms={1000}>
        <ActivityIndicator accessibilityLabel={t('Screen.loading')} color={colors.primary_400} />
      </Appear>
    </View>
  );
}

type FallbackScreenProps = Pick<
  ComponentProps<typeof PlaceholderView>,
  'image' | 'title' | 'description' | 'buttonTitle' | 'onPressButton'
>;

/** Replaces a screen that can't be shown, with a way back. */
function FallbackScreen(props: FallbackScreenProps) {
  const t = useText();
  const theme = useTokenizedTheme();
  return (
    <View style={[styles.screen, { backgroundColor: theme.surface.surface_card }]}>
      <PlaceholderView {...props} enableButton>
        {navigationRef.canGoBack() && (
          <Press onPress={() => navigationRef.goBack()} pressedOpacity={0.6}>
            <Text style={[theme.typography.subhead_bold, { color: theme.text.action, textAlign: 'center' }]}>
              {t('Header.back')}
            </Text>
          </Press>
        )}
      </PlaceholderView>
    </View>
  );
}

function NotLoaded({ onRetry }: { onRetry: () => void }) {
  const t = useText();
  const isOffline = useIsOffline();
  useEffect(() => void restartAfterRelease(), []);
  // When the network is back, the screen loads without a press on the button.
  useEffect(() => (isOffline ? onRetry : undefined), [isOffline]);
  return (
    <FallbackScreen
      image={CommonImages.CONNECTION_TOWER}
      title={t('Screen.couldNotLoad')}
      description={t('Screen.offlineHint')}
      buttonTitle={t('Screen.retry')}
      onPressButton={onRetry}
    />
  );
}

/**
 * A screen that can't be rendered. If a retry doesn't help, the stored data may be the cause, and the app restarts
 * without it.
 */
function Broken({ error, retryCount, onRetry }: FallbackProps) {
  const t = useText();
  useCrashReport(error);
  function retry() {
    clearCache();
    onRetry();
  }
  return (
    <FallbackScreen
      image={CommonImages.SOMETHING_WENT_WRONG}
      title={t('Screen.notShown')}
      buttonTitle={t(retryCount ? 'ErrorComponent.backToHome' : 'Screen.retry')}
      onPressButton={retryCount ? restartWithoutAnswers : retry}
    />
  );
}

export const screenStates = { Loading, NotLoaded, Broken };

const styles = StyleSheet.create({ screen: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
