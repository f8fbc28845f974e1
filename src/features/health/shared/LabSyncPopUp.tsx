/*
 * Shows a dialog with a picture, a text and a button that leads to the health dashboard. The
 * parent owns the visibility: the dialog only asks to be closed, through the same callback for
 * each way out.
 */
import { StyleSheet, Text, View } from 'react-native';
import { renderBoldText } from '@/base/helpers/boldText';
import { CommonImages } from '@/base/pictures/commonImages';
import { ProfileImages } from '@/base/pictures/profileImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { DialogModal } from '@/components/dialogs/DialogModal';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { Graphic } from '@/components/images/Graphic';
import { openDashboard } from '../profile/logic/openDashboard';

interface Props {
  /**
   * Stays under the parent's control. The dialog keeps no state of its own, so it remains open
   * until this turns false.
   */
  visible: boolean;
  /**
   * Called by the dialog itself, by the cross and by the dashboard button. It should set visible
   * to false and must not assume that the user declined.
   */
  onClose: () => void;
}

/** Tells the user that results from former years have arrived from the hospital's laboratory. */
export function LabSyncPopUp({ visible, onClose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // The dialog's own title view is switched off, because the card draws its title below the
  // picture and its cross on top of it.
  return (
    <DialogModal
      isVisible={visible}
      showTitleView={false}
      onCloseClick={onClose}
      mainViewStyle={styles.card}
      customChildViewStyle={styles.column}
      childrean={
        <>
          <Graphic source={ProfileImages.PROFILE_EDIT_REQUEST} style={styles.picture} />
          <View style={styles.content}>
            <OverlayTitle style={styles.title}>{t('LabSync.title')}</OverlayTitle>
            <Text style={styles.text}>{renderBoldText(t('LabSync.text'), styles.bold)}</Text>
            <ThemedSubmitButton
              title={t('LabSync.dashboard')}
              onPress={() => {
                // Closes before navigating, so that the dialog doesn't stay above the dashboard.
                onClose();
                openDashboard();
              }}
            />
          </View>
          <Press
            onPress={onClose}
            accessibilityLabel={t('Header.close')}
            pressedOpacity={0.6}
            style={styles.close}
          >
            <Graphic source={CommonImages.CLOSE} style={styles.cross} />
          </Press>
        </>
      }
    />
  );
}

/**
 * The cross is positioned absolutely and comes last among the children, so it lies over the
 * picture. Using "end" instead of "right" moves it to the other side in right-to-left languages.
 */
const Styles = ({ colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { width: '92%', borderRadius: 16 },
    column: { width: '100%' },
    picture: { width: '100%', height: 180, backgroundColor: colors.primary_100 },
    content: { gap: 12, padding: 20 },
    title: { ...typography.title_bold, color: text.text_heading, textAlign: 'center' },
    text: { ...typography.content_regular, marginBottom: 8, color: text.text_body, textAlign: 'center' },
    bold: { ...typography.content_bold, color: text.text_heading },
    close: { position: 'absolute', top: 22, end: 16 },
    cross: { width: 20, height: 20 },
  });
