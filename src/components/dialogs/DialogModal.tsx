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
  /** The name for screen readers, if there is no title bar. */
  name?: string;
  showTitleView?: boolean;
  showCloseBtn?: boolean;
  /** Called by the close button and by a press beside the card. The caller then hides the dialog. */
  onCloseClick?: () => void;
  dissmissOnOverlay?: boolean;
  /** The contents. They scroll if they are higher than the screen. */
  childrean?: ReactNode;
  /** Shown under the contents, without scrolling: the buttons. */
  footer?: ReactNode;
  customContainerStyle?: StyleProp<ViewStyle>;
  mainViewStyle?: StyleProp<ViewStyle>;
  customChildViewStyle?: StyleProp<ViewStyle>;
  headerViewStyle?: StyleProp<ViewStyle>;
  customTitleStyle?: StyleProp<TextStyle>;
  childParentCustomStyle?: StyleProp<ViewStyle>;
}

/** The frame of a dialog: a card over the dimmed screen. The caller provides the contents. */
export function DialogModal({
  onCloseClick,
  showTitleView = true,
  dissmissOnOverlay = true,
  ...rest
}: Props) {
  const t = useText();
  const styles = DialogModalStyles(legacyTheme);
  const closesOnOutsidePress = !!onCloseClick && dissmissOnOverlay;
  return (
    <Overlay
      name={rest.name}
      animationType="fade"
      visible={rest.isVisible}
      onRequestClose={closesOnOutsidePress ? onCloseClick : undefined}
    >
      <View style={[styles.backdrop, rest.customContainerStyle]}>
        <SinglePress
          style={StyleSheet.absoluteFill}
          disabled={!closesOnOutsidePress}
          aria-hidden={!closesOnOutsidePress}
          accessibilityLabel={t('Header.close')}
          onPress={onCloseClick}
        />
        <View accessibilityViewIsModal style={[styles.card, rest.mainViewStyle]}>
          <View style={[styles.column, rest.customChildViewStyle]}>
            {showTitleView && (
              <View style={[styles.header, rest.headerViewStyle]}>
                <OverlayTitle style={[styles.title, rest.customTitleStyle]}>{rest.title}</OverlayTitle>
                {rest.showCloseBtn && (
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
              <View style={rest.childParentCustomStyle}>{rest.childrean}</View>
            </OverlayScroll>
            {rest.footer}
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
    // The title is centred in the card, with or without a close button.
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
