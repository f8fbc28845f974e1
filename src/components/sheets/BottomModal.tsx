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
import { floating } from '@/base/theme/shadows';
import { CommonAutomationIds } from '../automation/commonIds';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { useDoublePressFilter } from '../buttons/useDoublePressFilter';
import { Overlay, OverlayScroll } from '../dialogs/Overlay';
import { Graphic } from '../images/Graphic';
import { boxAndContent } from './boxAndContent';
import { CloseButtonId } from './closeButtonId';
import { KeyboardLiftView } from './KeyboardLiftView';
import { usePutAway } from './usePutAway';
import { useSheetMovement } from './useSheetMovement';

const { CLOSE_GREY_ICON, OUTSIDE_MODAL } = CommonAutomationIds.COMMON_CTAS;

export interface BottomModalProps {
  theme?: AnyTheme;
  /** Kept by the owner, who sets it to false in `onClose`. */
  visible: boolean;
  /** For a sheet without an `OverlayTitle`. */
  name?: string;
  /** Of the whole, for test tools. */
  automation?: string;
  /** False for a sheet whose content scrolls by itself, as lists do. */
  scrolls?: boolean;
  /** Without it the box is as high as its content. */
  height?: DimensionValue;
  children?: ReactNode;
  /** A person has closed the sheet and it is gone. Without it the backdrop closes nothing. */
  onClose?: () => void;
  /** Decides whether it closes: `leaveAfterConfirming` where its content asks first. */
  mayClose?: (close: () => void) => void;
  animationType?: ModalProps['animationType'];
  isKeyboardAvoidingShown?: boolean;
  /** Its press needs `onClose`. */
  displayCloseButton?: boolean;
  modalCustomStyle?: StyleProp<ViewStyle>;
  /** The content begins at the edge of the box. */
  shadow?: boolean;
  behaviour?: KeyboardAvoidingViewProps['behavior'];
  /** Whether the box slides up; otherwise it stands and only the backdrop fades. */
  modalChange?: boolean;
  customPadding?: StyleProp<ViewStyle>;
  /** Runs at once, before the sheet is gone. */
  onCloseButtonPress?: () => void;
  /** For test tools that know the close icon by a name of its own. */
  closeIconID?: string;
  /** Whether what lies under the sheet darkens. */
  isDimmed?: boolean;
}

/** The sheet at the bottom edge in which choices, confirmations and small forms open. */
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
  mayClose = closeNow => closeNow(),
  ...given
}: BottomModalProps) {
  const t = useText();
  const { bottom } = useSafeAreaInsets();
  const closeId = use(CloseButtonId);
  const isMeant = useDoublePressFilter();
  const styles = pickStyles(theme, { legacy: BottomModalStyles, orbisk: StyleWithOrbiskTheme });
  const { backdropStyle, boxStyle, close } = useSheetMovement(modalChange ? 'slide' : 'fade', visible);
  const isPutAway = usePutAway(visible, onClose);
  const dismiss = () => onClose && mayClose(() => close(onClose));
  const { box, content } = boxAndContent([
    !shadow && styles.padded,
    { height: given.height },
    given.modalCustomStyle,
    !shadow && given.customPadding,
  ]);
  const body = <View style={[styles.body, content]}>{given.children}</View>;
  // The phone's own bar lies over the sheet's end.
  const clear = { paddingBottom: bottom };

  const sheet = (
    <KeyboardAvoidingView
      behavior={given.behaviour}
      enabled={!!given.behaviour}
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
              given.onCloseButtonPress?.();
            }}
            accessibilityLabel={t('Sheet.close')}
            {...renderAutomationIDs(closeId)}
          >
            <Graphic
              source={CommonImages.CLOSE_GREY}
              style={styles.closeIcon}
              {...renderAutomationIDs(given.closeIconID ?? CLOSE_GREY_ICON)}
            />
          </Press>
        )}
        <View style={[styles.box, box]} {...renderAutomationIDs(given.automation)}>
          {scrolls ? (
            <OverlayScroll contentContainerStyle={[styles.filled, clear]}>{body}</OverlayScroll>
          ) : (
            <View style={[styles.body, clear]}>{body}</View>
          )}
        </View>
        <Pressable
          style={styles.outside}
          onPress={event => isMeant(event, t('Sheet.close')) && dismiss()}
          disabled={!onClose}
          // With a close button there is no need to find a second one.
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
      name={given.name}
      visible={visible && !isPutAway}
      animationType={animationType}
      onRequestClose={onClose && dismiss}
    >
      {given.isKeyboardAvoidingShown ? <KeyboardLiftView>{() => sheet}</KeyboardLiftView> : sheet}
    </Overlay>
  );
}

const shapes = (dark: string, white: string) =>
  StyleSheet.create({
    whole: { flex: 1 },
    backdrop: StyleSheet.absoluteFill,
    // Behind the box, but after it: the focus goes to the content first.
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
      boxShadow: floating,
    },
    padded: { paddingTop: 24 },
    filled: { flexGrow: 1 },
    body: { flexGrow: 1, flexShrink: 1 },
  });

const BottomModalStyles = ({ colors }: LegacyTheme) => shapes(colors.black, colors.white);
const StyleWithOrbiskTheme = ({ colors: { neutralColors } }: OrbiskTheme) =>
  shapes(neutralColors._900, neutralColors.white);
