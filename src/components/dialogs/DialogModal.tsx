import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { Press } from '../buttons/Press';
import { withPreventDoubleClick } from '../buttons/withPreventDoubleClick';
import { Graphic } from '../images/Graphic';
import { Overlay, OverlayScroll, OverlayTitle } from './Overlay';

const SinglePress = withPreventDoubleClick(Press);

interface Props {
  isVisible: boolean;
  title?: string;
  /** What a dialog without a title bar is called. */
  name?: string;
  showTitleView?: boolean;
  showCloseBtn?: boolean;
  /** Run by the close button and by a press beside the card. The caller then hides the dialog. */
  onCloseClick?: () => void;
  dissmissOnOverlay?: boolean;
  /** Scrolls where it is higher than the screen. */
  childrean?: ReactNode;
  /** Stands under it and never scrolls away: the answers. */
  footer?: ReactNode;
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
  const styles = DialogModalStyles(legacyTheme);
  const closesBeside = !!onCloseClick && dissmissOnOverlay;
  return (
    <Overlay
      name={given.name}
      animationType="fade"
      visible={given.isVisible}
      onRequestClose={closesBeside ? onCloseClick : undefined}
    >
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
                <OverlayTitle style={[styles.title, given.customTitleStyle]}>{given.title}</OverlayTitle>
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
            <OverlayScroll style={styles.body}>
              <View style={given.childParentCustomStyle}>{given.childrean}</View>
            </OverlayScroll>
            {given.footer}
          </View>
        </View>
      </View>
    </Overlay>
  );
}

const DialogModalStyles = ({ colors, fonts, fontSize }: LegacyTheme) =>
  StyleSheet.create({
    backdrop: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.backgroundOpacityColor,
    },
    card: {
      width: 300,
      maxWidth: '92%',
      maxHeight: '90%',
      borderRadius: 12,
      overflow: 'hidden',
      backgroundColor: colors.modalBackground,
    },
    column: { flexShrink: 1 },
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
    body: { flexGrow: 0 },
  });
