import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { LoginImages } from '@/base/pictures/loginImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { SubmitButton } from '@/components/buttons/SubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic } from '@/components/images/Graphic';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';

interface Props {
  /** Only applies to the first render. To hide the sheet, the parent removes it. */
  visible: boolean;
  onClose: () => void;
  onProceed: () => void;
  doItLater: () => void;
}

/** Invites the user to the points programme. */
export function SecureProgramPopUp({ visible, onClose, onProceed, doItLater }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const [isVisible] = useState(visible);
  return (
    <BottomModal
      visible={isVisible}
      onClose={onClose}
      isKeyboardAvoidingShown
      modalCustomStyle={styles.sheet}
    >
      <OverlayTitle style={styles.title}>{t('SecurePoint.earnExtraPoint')}</OverlayTitle>
      <Graphic source={LoginImages.SECURE_LOGO} style={styles.logo} />
      <Text style={styles.text}>{t('SecurePoint.extraPointDesc')}</Text>
      <View style={styles.buttons}>
        <SubmitButton
          titleText={t('SecurePoint.btnContinue')}
          onPressSubmit={onProceed}
          activeOpacity={0.9}
        />
        <Press onPress={doItLater} pressedOpacity={0.6} style={styles.later}>
          <Text style={styles.laterText}>{t('SecurePoint.willDoItLaterText')}</Text>
        </Press>
      </View>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    sheet: { ...sheetContent, alignItems: 'center' },
    title: { ...typography.title_bold, color: text.text_heading, textAlign: 'center' },
    logo: { width: 200, height: 150 },
    text: { ...typography.subhead_regular, color: text.text_body, textAlign: 'center' },
    buttons: { alignSelf: 'stretch', gap: 4, marginTop: 8 },
    later: { minHeight: 48, alignItems: 'center', justifyContent: 'center' },
    laterText: { ...typography.subhead_bold, color: text.action, textAlign: 'center' },
  });
