import { use, type ReactNode } from 'react';
import {
  Animated,
  KeyboardAvoidingView,
  Pressable,
  StyleSheet,
  View,
  type DimensionValue,
  type KeyboardAvoidingViewProps,
  type ModalProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import type { LegacyTheme } from '@/base/theme/legacy';
import type { OrbiskTheme } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { floatingShadow } from '@/base/theme/shadows';
import { CommonAutomationIds } from '../automation/commonIds';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { useDoublePressFilter } from '../buttons/useDoublePressFilter';
import { Overlay, OverlayScroll } from '../dialogs/Overlay';
import { Graphic } from '../images/Graphic';
import { CloseButtonId } from './closeButtonId';
import { KeyboardLiftView } from './KeyboardLiftView';
import { splitContainerStyle } from './splitContainerStyle';
import { useForcedClose } from './useForcedClose';
import { useSheetAnimation } from './useSheetAnimation';

const { CLOSE_GREY_ICON, OUTSIDE_MODAL } = CommonAutomationIds.COMMON_CTAS;

export interface BottomModalProps {
  theme?: AnyTheme;
  /** The parent sets this to false in `onClose`. */
  visible: boolean;
  /** The label for screen readers, for a sheet without an `OverlayTitle`. */
  name?: string;
  /** The automation id of the sheet. */
  automation?: string;
  /** False for content that scrolls by itself, such as a list. */
  scrolls?: boolean;
  /** By default the sheet is as high as its content. */
  height?: DimensionValue;
  children?: ReactNode;
  /** Called after the user has closed the sheet and it has disappeared. Without it the user can't close the sheet. */
  onClose?: () => void;
  /** Decides whether the sheet closes: `leaveAfterConfirming` if the content asks the user first. */
  confirmClose?: (close: () => void) => void;
  animationType?: ModalProps['animationType'];
  isKeyboardAvoidingShown?: boolean;
  /** The close button works only with `onClose`. */
  displayCloseButton?: boolean;
  modalCustomStyle?: StyleProp<ViewStyle>;
  /** Removes the padding of the sheet. */
  shadow?: boolean;
  behaviour?: KeyboardAvoidingViewProps['behavior'];
  /** Whether the sheet slides up. Otherwise only the backdrop fades in. */
  modalChange?: boolean;
  customPadding?: StyleProp<ViewStyle>;
  /** Called as soon as the user presses the close button, before the sheet has disappeared. */
  onCloseButtonPress?: () => void;
  /** The automation id of the close icon, if it isn't the usual one. */
  closeIconID?: string;
  /** Whether the screen under the sheet is darkened. */
  isDimmed?: boolean;
}

/** The sheet at the bottom of the screen, for selections, confirmations and small forms. */
export function BottomModal({
  theme,
  visible,
  onClose,
  animationType = 'none',
  displayCloseButton = true,
  modalChange = true,
  shadow = false,
  isDimmed = true,
  scrolls = true,
  confirmClose = closeNow => closeNow(),
  ...rest
}: BottomModalProps) {
  const t = useText();
  const { bottom } = useSafeAreaInsets();
  const closeId = use(CloseButtonId);
  const isIntendedPress = useDoublePressFilter();
  const styles = pickStyles(theme, { legacy: BottomModalStyles, orbisk: StyleWithOrbiskTheme });
  const { backdropStyle, boxStyle, close } = useSheetAnimation(modalChange ? 'slide' : 'fade', visible);
  const isForceClosed = useForcedClose(visible, onClose);
  const dismiss = () => onClose && confirmClose(() => close(onClose));
  const { box, content } = splitContainerStyle([
    !shadow && styles.padded,
    { height: rest.height },
    rest.modalCustomStyle,
    !shadow && rest.customPadding,
  ]);
  const body = <View style={[styles.body, content]}>{rest.children}</View>;
  // The phone's navigation bar covers the end of the sheet.
  const bottomPadding = { paddingBottom: bottom };

  const sheet = (
    <KeyboardAvoidingView
      behavior={rest.behaviour}
      enabled={!!rest.behaviour}
      style={styles.whole}
      contentContainerStyle={styles.whole}
    >
      <Animated.View style={[styles.backdrop, isDimmed && styles.dim, backdropStyle]} />
      <Animated.View style={[styles.block, boxStyle]} accessibilityViewIsModal>
        {displayCloseButton && (
          <Press
            style={[styles.closeButton, { marginBottom: modalChange ? 10 : 16 }]}
            onPress={() => {
              dismiss();
              rest.onCloseButtonPress?.();
            }}
            accessibilityLabel={t('Sheet.close')}
            {...renderAutomationIDs(closeId)}
          >
            <Graphic
              source={CommonImages.CLOSE_GREY}
              style={styles.closeIcon}
              {...renderAutomationIDs(rest.closeIconID ?? CLOSE_GREY_ICON)}
            />
          </Press>
        )}
        <View style={[styles.box, box]} {...renderAutomationIDs(rest.automation)}>
          {scrolls ? (
            <OverlayScroll contentContainerStyle={[styles.filled, bottomPadding]}>{body}</OverlayScroll>
          ) : (
            <View style={[styles.body, bottomPadding]}>{body}</View>
          )}
        </View>
        <Pressable
          style={styles.outside}
          onPress={event => isIntendedPress(event, t('Sheet.close')) && dismiss()}
          disabled={!onClose}
          // With a close button, screen readers and the keyboard don't need a second way to close the sheet.
          aria-hidden={displayCloseButton || !onClose}
          tabIndex={displayCloseButton || !onClose ? -1 : 0}
          accessibilityRole="button"
          accessibilityLabel={t('Sheet.close')}
          {...renderAutomationIDs(OUTSIDE_MODAL)}
        />
      </Animated.View>
    </KeyboardAvoidingView>
  );

  return (
    <Overlay
      name={rest.name}
      visible={visible && !isForceClosed}
      animationType={animationType}
      onRequestClose={onClose && dismiss}
    >
      {rest.isKeyboardAvoidingShown ? <KeyboardLiftView>{() => sheet}</KeyboardLiftView> : sheet}
    </Overlay>
  );
}

const createStyles = (dark: string, white: string) =>
  StyleSheet.create({
    whole: { flex: 1 },
    backdrop: StyleSheet.absoluteFill,
    // Behind the sheet, but after it in the tree: the focus reaches the content first.
    outside: { ...StyleSheet.absoluteFill, zIndex: -1 },
    dim: { backgroundColor: dark },
    block: { flex: 1, justifyContent: 'flex-end' },
    closeButton: {
      width: 42,
      height: 42,
      alignItems: 'center',
      justifyContent: 'center',
      alignSelf: 'flex-end',
      marginEnd: 16,
      borderRadius: 21,
      backgroundColor: white,
    },
    closeIcon: { width: 16, height: 16 },
    box: {
      maxHeight: '85%',
      flexShrink: 1,
      overflow: 'hidden',
      borderTopStartRadius: 20,
      borderTopEndRadius: 20,
      backgroundColor: white,
      boxShadow: floatingShadow,
    },
    padded: { paddingTop: 24 },
    filled: { flexGrow: 1 },
    body: { flexGrow: 1, flexShrink: 1 },
  });

const BottomModalStyles = ({ colors }: LegacyTheme) => createStyles(colors.black, colors.white);
const StyleWithOrbiskTheme = ({ colors: { neutralColors } }: OrbiskTheme) =>
  createStyles(neutralColors._900, neutralColors.white);
