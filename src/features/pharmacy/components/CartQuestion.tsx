/*
 * Puts a question with exactly three answers into the shared ConfirmationModal, stacked in a
 * column instead of side by side. The component holds no state: the caller decides when it is
 * visible, and each answer brings its own action.
 */
import { StyleSheet } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';

interface Answer {
  title: string;
  /**
   * Nothing here hides the dialog after a press, so the action has to make the caller set
   * isVisible to false.
   */
  onPress: () => void;
}

interface Props {
  isVisible: boolean;
  title: string;
  description: string;
  /** The last answer is the least prominent button. */
  answers: readonly [Answer, Answer, Answer];
}

/** Asks what to do with the products that are already in the cart. */
export function CartQuestion({ isVisible, title, description, answers: [first, second, last] }: Props) {
  const styles = Styles(useTokenizedTheme());
  // The modal's left, right and third buttons are the first, second and last answers here. The
  // order of the answers therefore decides their styling.
  return (
    <ConfirmationModal
      isvisible={isVisible}
      title={title}
      description={description}
      leftBtTitle={first.title}
      onLeftButtonClcik={first.onPress}
      rightBtTitle={second.title}
      onRighButtonClick={second.onPress}
      thirdBtTitle={last.title}
      onThirdButtonClick={last.onPress}
      customButtomContainerStyle={styles.buttons}
      customLeftButtonStyle={[styles.button, styles.divided]}
      customLeftBtTitleStyle={styles.action}
      customRightButtonStyle={[styles.button, styles.divided]}
      customRightBtTitleStyle={styles.action}
      customThirdButtonStyle={styles.button}
      customThirdBtTitleStyle={styles.plain}
    />
  );
}

/**
 * Only the first two buttons get the divider, so there is a line between answers but none below
 * the last.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    buttons: { flexDirection: 'column' },
    button: { flex: 0, borderEndWidth: 0 },
    divided: { borderBottomWidth: 1, borderColor: border.border_default },
    action: { color: text.action },
    plain: { ...typography.subhead_regular, color: text.text_heading },
  });
