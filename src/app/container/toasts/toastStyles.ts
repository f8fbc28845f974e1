/*
 * Turns the kind of a toast into the styles of its box and its text, with colours from the theme.
 * Where the sender may change something, its style comes last in the array and so wins over the
 * one of the kind. A missing one has no effect there.
 */
import { StyleSheet } from 'react-native';
import {
  ALERT_TOAST_ALERT,
  ALERT_TOAST_ERROR,
  ALERT_TOAST_INFORMATION,
  ALERT_TOAST_OTP,
  ALERT_TOAST_SUCCESS,
} from '@/base/constants/app';
import type { DialogData } from '@/base/store/slices/commonUI';
import type { TokenizedTheme } from '@/base/theme/tokenized';

const Styles = ({ border, surface, text, typography }: TokenizedTheme) => {
  const textStyle = { ...typography.content_semibold, color: text.button_action };
  return StyleSheet.create({
    success: { backgroundColor: surface.surface_primary },
    error: { backgroundColor: surface.surface_discount },
    information: { backgroundColor: surface.surface_best_seller },
    alert: { backgroundColor: surface.surface_warning },
    code: { backgroundColor: surface.surface_card, borderWidth: 1, borderColor: border.border_information },
    text: textStyle,
    codeText: { ...typography.subhead_bold, color: text.text_highlight_primary },
  });
};

/** The styles of a toast. For some kinds, the sender can change the box, the text or both. */
export function getToastStyles(toast: DialogData, theme: TokenizedTheme) {
  const { customContainerStyle: box, customMessageStyle: textStyle } = toast;
  const styles = Styles(theme);
  switch (toast.messageType) {
    case ALERT_TOAST_ERROR:
      return { banner: [styles.error, box], text: [styles.text, textStyle] };
    // The sender can change only the text here. The box keeps its background.
    case ALERT_TOAST_INFORMATION:
      return { banner: styles.information, text: [styles.text, textStyle] };
    case ALERT_TOAST_ALERT:
      return { banner: styles.alert, text: styles.text };
    case ALERT_TOAST_OTP:
      return { banner: styles.code, text: styles.codeText };
    case ALERT_TOAST_SUCCESS:
      return { banner: [styles.success, box], text: [styles.text, textStyle] };
    // A missing or unknown kind looks like a success, but ignores the sender's styles.
    default:
      return { banner: styles.success, text: styles.text };
  }
}
