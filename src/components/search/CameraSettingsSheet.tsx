import { StyleSheet, Text, View } from 'react-native';
import { subModuleCodes } from '@/base/constants/app';
import { useText } from '@/base/texts/text';
import { useCustomTheme, type OrbiskTheme } from '@/base/theme/orbisk';
import { permissions } from '@/platform/permissions';
import { ThemedSubmitButton } from '../buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '../buttons/ThemedTransparentButton';
import { OverlayTitle } from '../dialogs/Overlay';
import { BottomModal } from '../sheets/BottomModal';

/** Leads to the system's settings, where alone a refused camera can be allowed again. */
export function CameraSettingsSheet({ isShown, hide }: { isShown: boolean; hide: () => void }) {
  const t = useText();
  const theme = useCustomTheme(subModuleCodes.ZEKO);
  const styles = Styles(theme);
  return (
    <BottomModal theme={theme} visible={isShown} onClose={hide} modalChange={false} shadow>
      <View style={styles.texts}>
        <OverlayTitle style={styles.title}>{t('searchBarcode.camAccess')}</OverlayTitle>
        <Text style={styles.explanation}>{t('searchBarcode.plsEnsureCam')}</Text>
      </View>
      <View style={styles.buttons}>
        <ThemedSubmitButton
          theme={theme}
          title={t('searchBarcode.goToSettings')}
          onPress={() => void permissions.openSettings()}
        />
        <ThemedTransparentButton theme={theme} title={t('searchBarcode.notNow')} onPress={hide} />
      </View>
    </BottomModal>
  );
}

const Styles = ({ colors: { neutralColors }, typography }: OrbiskTheme) =>
  StyleSheet.create({
    texts: { gap: 8, marginTop: 32, marginBottom: 110, marginHorizontal: 16 },
    title: { ...typography.title_2_20_bold, color: neutralColors._900 },
    explanation: { ...typography.subhead_16_regular, color: neutralColors._700 },
    buttons: { gap: 16, padding: 16, backgroundColor: neutralColors.white },
  });
