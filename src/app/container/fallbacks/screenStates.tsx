import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { navigationRef } from '@/base/navigation/ref';
import { Press } from '@/components/buttons/Press';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Appear } from '@/platform/movement/appear';
import { useIsOffline } from '../useIsOffline';

/** A screen whose file is on its way. Most are there before this is in sight. */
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

function NotLoaded({ onRetry }: { onRetry: () => void }) {
  const t = useText();
  const theme = useTokenizedTheme();
  const isOffline = useIsOffline();
  // Once the network is back, nobody has to press the button.
  useEffect(() => (isOffline ? onRetry : undefined), [isOffline]);
  return (
    <View style={[styles.screen, { backgroundColor: theme.surface.surface_card }]}>
      <PlaceholderView
        image={CommonImages.CONNECTION_TOWER}
        title={t('Screen.couldNotLoad')}
        description={t('Screen.offlineHint')}
        enableButton
        buttonTitle={t('Screen.retry')}
        onPressButton={onRetry}
      >
        {navigationRef.canGoBack() && (
          <Press onPress={() => navigationRef.goBack()} heldOpacity={0.6}>
            <Text style={[theme.typography.subhead_bold, { color: theme.text.action, textAlign: 'center' }]}>
              {t('Header.back')}
            </Text>
          </Press>
        )}
      </PlaceholderView>
    </View>
  );
}

export const screenStates = { Loading, NotLoaded };

const styles = StyleSheet.create({ screen: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
