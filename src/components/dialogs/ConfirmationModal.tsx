import {
  StyleSheet,
  Text,
  View,
  type ModalProps,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { neutral } from '@/base/theme/colors';
import { hexToRgba } from '@/base/theme/hexToRgba';
import { floatingShadow } from '@/base/theme/shadows';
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
  /** By default the dialog is visible for as long as it is rendered. */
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
  /** The title of a full-width button under the others. */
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
  /** Replaces the usual automation id, if test tools need their own. */
  automation?: string;
}

const { CONFIRMATION_MODAL } = AutomationIds;
const { CONFIRMATION_MODAL_1 } = CommonAutomationIds;
const { CONFIRMATION_DIALOG } = ZekoAutomationIds.ZEKO_HOME_AUTOMATION;

/** A question with buttons. Only a button closes the dialog, and the caller hides it. */
export function ConfirmationModal(props: Props) {
  const styles = ConfirmationModalStyle(useTokenizedTheme());
  const buttons = [
    {
      title: props.leftBtTitle,
      onPress: props.onLeftButtonClcik,
      style: [styles.divided, props.customLeftButtonStyle],
      titleStyle: [styles.leftTitle, props.customLeftBtTitleStyle],
      ids: [CONFIRMATION_MODAL.LEFT_TITLE, CONFIRMATION_MODAL_1.LEFT_BT_TITLE],
    },
    {
      title: props.rightBtTitle,
      onPress: props.onRighButtonClick,
      style: [!!props.thirdBtTitle && styles.divided, props.customRightButtonStyle],
      titleStyle: [styles.cautionTitle, props.customRightBtTitleStyle],
      ids: [CONFIRMATION_MODAL.RIGHT_TITLE, CONFIRMATION_MODAL_1.RIGHT_BT_TITLE],
    },
    {
      title: props.thirdBtTitle,
      onPress: props.onThirdButtonClick,
      style: props.customThirdButtonStyle,
      titleStyle: [styles.cautionTitle, props.customThirdBtTitleStyle],
      ids: [CONFIRMATION_MODAL.THIRD_BUTTON_TITLE, CONFIRMATION_MODAL_1.THIRD_BT_TITLE],
    },
  ];
  // The first button always stays, even without a title.
  const visibleButtons = buttons.some(button => button.title)
    ? buttons.filter((button, index) => index === 0 || button.title)
    : [];

  return (
    <Overlay
      name={props.title ? undefined : props.description}
      visible={props.isvisible ?? true}
      animationType={props.animationType ?? 'fade'}
      // If there is only the primary button, the phone's back button does the same.
      onRequestClose={visibleButtons.length ? undefined : props.onPrimaryButtonClick}
    >
      <View style={styles.backdrop}>
        <View
          accessibilityViewIsModal
          style={[styles.card, props.customModalViewStyle]}
          {...renderAutomationIDs(props.automation ?? CONFIRMATION_DIALOG)}
        >
          {!!(props.title || props.description) && (
            <OverlayScroll contentContainerStyle={styles.texts}>
              {!!props.title && (
                <OverlayTitle
                  style={[styles.title, props.customTitleStyle]}
                  {...renderAutomationIDs(CONFIRMATION_MODAL_1.TITLE)}
                >
                  {props.title}
                </OverlayTitle>
              )}
              {!!props.description && (
                <Text
                  numberOfLines={props.numberOfLines}
                  adjustsFontSizeToFit={props.adjustsFontSizeToFit}
                  style={[styles.description, props.customDescriptionStyle]}
                  {...renderAutomationIDs(CONFIRMATION_MODAL_1.DESCRIPTION)}
                >
                  {props.description}
                </Text>
              )}
            </OverlayScroll>
          )}
          {visibleButtons.length > 0 && (
            <View style={[styles.buttons, props.customButtomContainerStyle]}>
              {visibleButtons.map(({ title, onPress, style, titleStyle, ids: [area, text] }) => (
                <Press
                  key={area}
                  onPress={onPress}
                  pressedOpacity={0.6}
                  style={[styles.button, style]}
                  {...renderAutomationIDs(area)}
                >
                  <Text
                    // With three buttons in a row, there is no space for the largest text sizes.
                    maxFontSizeMultiplier={visibleButtons.length > 2 ? 1.5 : undefined}
                    style={titleStyle}
                    {...renderAutomationIDs(text)}
                  >
                    {title}
                  </Text>
                </Press>
              ))}
            </View>
          )}
          {!!props.primaryButtonTitle && (
            <SubmitButton
              titleText={props.primaryButtonTitle}
              onPressSubmit={() => props.onPrimaryButtonClick?.()}
              activeOpacity={0.9}
              buttonStyle={[styles.primaryButton, props.customPrimaryButtonStyle]}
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
      boxShadow: floatingShadow,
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
