/*
 * Shows a card with an optional header and the caller's body over a backdrop that fills the
 * screen. The dialog keeps no state: the close button and a press beside the card both only run
 * `onCloseClick`, and it stays until the caller changes `isVisible`. The pressable area is drawn
 * before the card and so lies beneath it, which keeps presses on the card from closing the dialog.
 */
import type { ReactNode } from 'react';
import { Modal, StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { CommonImages } from '@/common/pictures/commonImages';
import { useText } from '@/common/texts/text';
import type { LegacyTheme } from '@/common/theme/legacy';
import { pickStyles, type AnyTheme } from '@/common/theme/pickStyles';
import { Press } from '../buttons/Press';
import { withPreventDoubleClick } from '../buttons/withPreventDoubleClick';
import { Graphic } from '../images/Graphic';

/**
 * Wrapped once, outside the component: wrapping during a render would make a new component type
 * each time, and React would mount the buttons anew.
 */
const SinglePress = withPreventDoubleClick(Press);

interface Props {
  isVisible: boolean;
  title?: string;
  /**
   * Without it the title, the close button and the divider all go, and just the body is left.
   * Shown by default.
   */
  showTitleView?: boolean;
  /**
   * Has an effect only while the title view is shown, because the button sits in it.
   */
  showCloseBtn?: boolean;
  /** Run by the close button and by a press beside the card. The caller then hides the dialog. */
  onCloseClick?: () => void;
  /**
   * Lets a press beside the card close the dialog, which is the default; without `onCloseClick` it
   * changes nothing.
   */
  dissmissOnOverlay?: boolean;
  /**
   * The body of the dialog, below the divider.
   */
  childrean?: ReactNode;
  theme?: AnyTheme;
  customContainerStyle?: StyleProp<ViewStyle>;
  mainViewStyle?: StyleProp<ViewStyle>;
  customChildViewStyle?: StyleProp<ViewStyle>;
  headerViewStyle?: StyleProp<ViewStyle>;
  customTitleStyle?: StyleProp<TextStyle>;
  childParentCustomStyle?: StyleProp<ViewStyle>;
}

/** The frame of a dialog: a card over the dimmed screen, whose body the caller gives. */
export function DialogModal({
  onCloseClick,
  showTitleView = true,
  dissmissOnOverlay = true,
  ...given
}: Props) {
  const t = useText();
  const styles = pickStyles(given.theme, { legacy: DialogModalStyles });
  // When nothing would happen, the area beside the card is both disabled and hidden from screen
  // readers, so they don't offer a close button that does nothing.
  const closesBeside = !!onCloseClick && dissmissOnOverlay;
  return (
    <Modal transparent statusBarTranslucent animationType="fade" visible={given.isVisible}>
      <View style={[styles.backdrop, given.customContainerStyle]}>
        <SinglePress
          style={StyleSheet.absoluteFill}
          disabled={!closesBeside}
          aria-hidden={!closesBeside}
          accessibilityLabel={t('Header.close')}
          onPress={onCloseClick}
        />
        <View accessibilityViewIsModal style={[styles.card, given.mainViewStyle]}>
          <View style={[styles.column, given.customChildViewStyle]}>
            {showTitleView && (
              <View style={[styles.header, given.headerViewStyle]}>
                <Text accessibilityRole="header" style={[styles.title, given.customTitleStyle]}>
                  {given.title}
                </Text>
                {given.showCloseBtn && (
                  <SinglePress
                    onPress={onCloseClick}
                    accessibilityLabel={t('Header.close')}
                    style={styles.close}
                  >
                    <Graphic source={CommonImages.CLOSE} style={styles.closeIcon} />
                  </SinglePress>
                )}
              </View>
            )}
            {showTitleView && <View style={styles.divider} />}
            <View style={given.childParentCustomStyle}>{given.childrean}</View>
          </View>
        </View>
      </View>
    </Modal>
  );
}

/**
 * The close button lies over the header instead of taking room in it. Its icon reaches 16 + 20 =
 * 36 points in from the edge, less than the padding of 48, so a long title wraps before it runs
 * under the icon; of the column's 300 points the title has 204. `flexShrink` lets the column give
 * way when the card reaches its greatest height.
 */
const DialogModalStyles = ({ colors, fonts, fontSize }: LegacyTheme) =>
  StyleSheet.create({
    backdrop: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.backgroundOpacityColor,
    },
    card: { maxHeight: '90%', borderRadius: 12, overflow: 'hidden', backgroundColor: colors.modalBackground },
    column: { width: 300, flexShrink: 1 },
    // The title stands in the middle of the card, whether or not there is a close button.
    header: { justifyContent: 'center', paddingVertical: 16, paddingHorizontal: 48 },
    title: {
      ...fontSize.fontSize18,
      ...fonts.DAVuved.semiBold,
      color: colors.black,
      textAlign: 'center',
    },
    close: { position: 'absolute', end: 16 },
    closeIcon: { width: 20, height: 20, tintColor: colors.popupMsgColor },
    divider: { height: StyleSheet.hairlineWidth, backgroundColor: colors.black },
  });
