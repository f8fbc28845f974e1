import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { permissions } from '@/platform/permissions';
import { ThemedSubmitButton } from '../buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '../buttons/ThemedTransparentButton';
import { OverlayTitle } from '../dialogs/Overlay';
import { BottomModal } from '../sheets/BottomModal';

/** Offers the system's settings, since only there the user can allow a camera that was refused for good. */
export function CameraSettingsSheet({ isShown, hide }: { isShown: boolean; hide: () => void }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <BottomModal visible={isShown} onClose={hide} modalChange={false} shadow>
      <View style={styles.texts}>
        <OverlayTitle style={styles.title}>{t('searchBarcode.camAccess')}</OverlayTitle>
        <Text style={styles.explanation}>{t('searchBarcode.plsEnsureCam')}</Text>
      </View>
      <View style={styles.buttons}>
        <ThemedSubmitButton
          title={t('searchBarcode.goToSettings')}
          onPress={() => void permissions.openSettings()}
        />
        <ThemedTransparentButton title={t('searchBarcode.notNow')} onPress={hide} />
      </View>
    </BottomModal>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    texts: { gap: 8, marginTop: 32, marginBottom: 110, marginHorizontal: 16 },
    title: { ...typography.title_bold, color: text.text_heading },
    explanation: { ...typography.subhead_regular, color: text.text_body },
    buttons: { gap: 16, padding: 16, backgroundColor: surface.surface_card },
  });
