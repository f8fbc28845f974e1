import {
  StyleSheet,
  Text,
  View,
  type ModalProps,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { hexToRgba } from '@/base/theme/hexToRgba';
import { neutral } from '@/base/theme/ramps';
import { floating } from '@/base/theme/shadows';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '../automation/automationIds';
import { CommonAutomationIds } from '../automation/commonIds';
import { renderAutomationIDs } from '../automation/ids';
import { ZekoAutomationIds } from '../automation/zekoIds';
import { Press } from '../buttons/Press';
import { SubmitButton } from '../buttons/SubmitButton';
import { Overlay, OverlayScroll, OverlayTitle } from './Overlay';

type Action = () => void;

interface Props {
  /** Left out, it is shown for as long as it is there. */
  isvisible?: boolean;
  title?: string;
  description?: string;
  numberOfLines?: number;
  adjustsFontSizeToFit?: boolean;
  leftBtTitle?: string;
  onLeftButtonClcik?: Action;
  rightBtTitle?: string;
  onRighButtonClick?: Action;
  thirdBtTitle?: string;
  onThirdButtonClick?: Action;
  /** A full-width button under the others. */
  primaryButtonTitle?: string;
  onPrimaryButtonClick?: Action;
  animationType?: ModalProps['animationType'];
  customTitleStyle?: StyleProp<TextStyle>;
  customDescriptionStyle?: StyleProp<TextStyle>;
  customModalViewStyle?: StyleProp<ViewStyle>;
  customButtomContainerStyle?: StyleProp<ViewStyle>;
  customLeftButtonStyle?: StyleProp<ViewStyle>;
  customLeftBtTitleStyle?: StyleProp<TextStyle>;
  customRightButtonStyle?: StyleProp<ViewStyle>;
  customRightBtTitleStyle?: StyleProp<TextStyle>;
  customThirdButtonStyle?: StyleProp<ViewStyle>;
  customThirdBtTitleStyle?: StyleProp<TextStyle>;
  customPrimaryButtonStyle?: StyleProp<ViewStyle>;
  /** For test tools that know this question by a name of its own. */
  automation?: string;
}

const { CONFIRMATION_MODAL } = AutomationIds;
const { CONFIRMATION_MODAL_1 } = CommonAutomationIds;
const { CONFIRMATION_DIALOG } = ZekoAutomationIds.ZEKO_HOME_AUTOMATION;

/** A question with its answers. Only they act, and the caller then hides the dialog. */
export function ConfirmationModal(given: Props) {
  const styles = ConfirmationModalStyle(useTokenizedTheme());
  const buttons = [
    {
      title: given.leftBtTitle,
      onPress: given.onLeftButtonClcik,
      style: [styles.divided, given.customLeftButtonStyle],
      titleStyle: [styles.leftTitle, given.customLeftBtTitleStyle],
      ids: [CONFIRMATION_MODAL.LEFT_TITLE, CONFIRMATION_MODAL_1.LEFT_BT_TITLE],
    },
    {
      title: given.rightBtTitle,
      onPress: given.onRighButtonClick,
      style: [!!given.thirdBtTitle && styles.divided, given.customRightButtonStyle],
      titleStyle: [styles.cautionTitle, given.customRightBtTitleStyle],
      ids: [CONFIRMATION_MODAL.RIGHT_TITLE, CONFIRMATION_MODAL_1.RIGHT_BT_TITLE],
    },
    {
      title: given.thirdBtTitle,
      onPress: given.onThirdButtonClick,
      style: given.customThirdButtonStyle,
      titleStyle: [styles.cautionTitle, given.customThirdBtTitleStyle],
      ids: [CONFIRMATION_MODAL.THIRD_BUTTON_TITLE, CONFIRMATION_MODAL_1.THIRD_BT_TITLE],
    },
  ];
  // A row always begins with the left button, even when that one has no title.
  const shown = buttons.some(button => button.title)
    ? buttons.filter((button, place) => place === 0 || button.title)
    : [];

  return (
    <Overlay
      name={given.title ? undefined : given.description}
      visible={given.isvisible ?? true}
      animationType={given.animationType ?? 'fade'}
      // Where there is only one way on, the phone's back button is that way.
      onRequestClose={shown.length ? undefined : given.onPrimaryButtonClick}
    >
      <View style={styles.backdrop}>
        <View
          accessibilityViewIsModal
          style={[styles.card, given.customModalViewStyle]}
          {...renderAutomationIDs(given.automation ?? CONFIRMATION_DIALOG)}
        >
          {!!(given.title || given.description) && (
            <OverlayScroll contentContainerStyle={styles.texts}>
              {!!given.title && (
                <OverlayTitle
                  style={[styles.title, given.customTitleStyle]}
                  {...renderAutomationIDs(CONFIRMATION_MODAL_1.TITLE)}
                >
                  {given.title}
                </OverlayTitle>
              )}
              {!!given.description && (
                <Text
                  numberOfLines={given.numberOfLines}
                  adjustsFontSizeToFit={given.adjustsFontSizeToFit}
                  style={[styles.description, given.customDescriptionStyle]}
                  {...renderAutomationIDs(CONFIRMATION_MODAL_1.DESCRIPTION)}
                >
                  {given.description}
                </Text>
              )}
            </OverlayScroll>
          )}
          {shown.length > 0 && (
            <View style={[styles.buttons, given.customButtomContainerStyle]}>
              {shown.map(({ title, onPress, style, titleStyle, ids: [area, text] }) => (
                <Press
                  key={area}
                  onPress={onPress}
                  heldOpacity={0.6}
                  style={[styles.button, style]}
                  {...renderAutomationIDs(area)}
                >
                  <Text
                    // Thirds of a card are too narrow for the largest letters.
                    maxFontSizeMultiplier={shown.length > 2 ? 1.5 : undefined}
                    style={titleStyle}
                    {...renderAutomationIDs(text)}
                  >
                    {title}
                  </Text>
                </Press>
              ))}
            </View>
          )}
          {!!given.primaryButtonTitle && (
            <SubmitButton
              titleText={given.primaryButtonTitle}
              onPressSubmit={() => given.onPrimaryButtonClick?.()}
              activeOpacity={0.9}
              buttonStyle={[styles.primaryButton, given.customPrimaryButtonStyle]}
              automation={CONFIRMATION_MODAL_1.PRIMARY_BUTTON_TITLE}
            />
          )}
        </View>
      </View>
    </Overlay>
  );
}

function ConfirmationModalStyle({ border, surface, text, typography }: TokenizedTheme) {
  const title: TextStyle = { ...typography.subhead_bold, textAlign: 'center' };
  const line = { borderColor: border.border_default };
  return StyleSheet.create({
    backdrop: {
      flex: 1,
      justifyContent: 'center',
      padding: 16,
      backgroundColor: hexToRgba(neutral._900, 0.7),
    },
    card: {
      maxHeight: '90%',
      borderRadius: 20,
      overflow: 'hidden',
      backgroundColor: surface.surface_card,
      boxShadow: floating,
    },
    texts: { gap: 8, paddingHorizontal: 16, paddingVertical: 24 },
    title: { ...typography.title_bold, color: text.text_heading, textAlign: 'center' },
    description: { ...typography.subhead_regular, color: text.text_heading, textAlign: 'center' },
    buttons: { flexDirection: 'row', borderTopWidth: 1, ...line },
    button: { flex: 1, minHeight: 56, alignItems: 'center', justifyContent: 'center', padding: 8 },
    divided: { borderEndWidth: 1, ...line },
    leftTitle: { ...title, color: text.text_heading },
    cautionTitle: { ...title, color: text.caution_action },
    primaryButton: { width: 'auto', margin: 16 },
  });
}
