import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { PlaceholderView } from '@/common/components/screen/PlaceholderView';
import { CommonImages } from '@/common/pictures/commonImages';
import { useText } from '@/common/texts/text';
import { useTokenizedTheme } from '@/common/theme/tokenized';
import { Appear } from '../Appear';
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
        theme={theme}
        image={CommonImages.CONNECTION_TOWER}
        title={t('Screen.couldNotLoad')}
        description={t('Screen.offlineHint')}
        enableButton
        buttonTitle={t('Screen.retry')}
        onPressButton={onRetry}
      />
    </View>
  );
}

export const screenStates = { Loading, NotLoaded };

const styles = StyleSheet.create({ screen: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
