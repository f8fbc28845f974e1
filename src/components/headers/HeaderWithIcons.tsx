import type { ReactNode } from 'react';
import { Text, View, type ImageStyle, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useThemeOr, type OrbiskTheme } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { renderAutomationIDs } from '../automation/ids';
import { useAutomationId } from '../automation/useAutomationId';
import { Press } from '../buttons/Press';
import type { ImageSource, ResizeMode } from '../images/Graphic';
import { backID, HeaderImage } from './HeaderImage';
import { HeaderWithIconsStyles, StyleWithOrbiskTheme } from './headerStyles';
import { NameInitialsProfile } from './NameInitialsProfile';

type Action = (() => void) | null;
type Source = ImageSource | null | false | '';

/**
 * Each element is drawn when its property is set. Styles are laid over the header's own. Those of `…Automation` are for
 * test tools; without them title and right text are their own, and the arrow is known, too.
 */
interface Props {
  theme?: AnyTheme;
  headerTitle?: string;
  headerTitleStyle?: StyleProp<TextStyle>;
  numberOfLines?: number;
  titleAutomation?: string;
  /** A second line under the title. */
  headerDescription?: string;
  headerDescriptionComponent?: ReactNode;
  nameViewStyles?: StyleProp<ViewStyle>;

  leftImage?: Source;
  leftImageOnClick?: Action;
  leftImageStyle?: StyleProp<ImageStyle>;
  leftImageResizeMode?: ResizeMode;
  leftImageAutomation?: string;
  customLeftBtnStyle?: StyleProp<ViewStyle>;
  leftHeaderStyle?: StyleProp<ViewStyle>;
  /** For all images, under the style of each. */
  imageStyle?: StyleProp<ImageStyle>;

  rightImage1?: Source;
  rightImage1OnClick?: Action;
  /** What a screen reader says; an image beside a right text needs none. */
  rightImage1Label?: string;
  RightimageStyle?: StyleProp<ImageStyle>;
  rightImage1ContainerStyle?: StyleProp<ViewStyle>;
  rightImageAutomation?: string;
  rightImageResizeMode?: ResizeMode;
  rightImage2?: Source;
  rightImage2OnClick?: Action;
  rightImage2Label?: string;
  rightImage2Style?: StyleProp<ImageStyle>;
  rightImage2ContainerStyle?: StyleProp<ViewStyle>;
  rightImage2ResizeMode?: ResizeMode;
  /** Drawn behind the right images, except where a flag says no. */
  shadowImage?: ImageSource;
  shadowStyle?: StyleProp<ImageStyle>;
  showShadowOnRightImage1?: boolean;
  showShadowOnRightImage2?: boolean;

  rightText?: string | null | false;
  rightTextOnClick?: Action;
  rightTextStyle?: StyleProp<TextStyle>;
  rightTextAutomation?: string;
  /** A ready element at the end: the cart with its count. */
  imageWithCount?: ReactNode;
  /** Shown over the first right image. */
  unreadNotificationCount?: number;
  nameInitials?: string;
  nameInitialsInRight?: boolean;

  /** The look at the top of a dialog. */
  modalDialogTitle?: boolean;
  showBottomSeprator?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

/**
 * From right to left the older look turns every image, except an arrow that was chosen for that side; Orbisk turns the
 * back arrow alone. A `transform` from the caller takes the place of this.
 */
const isMirrored = (source: unknown, isOrbisk: boolean) =>
  isOrbisk ? source === CommonImages.ARROW_LEFT : source !== CommonImages.ARROW_RIGHT_BLACK;

/** The bar at the top of a screen. Where its buttons lead is the screen's affair. */
export function HeaderWithIcons({ showBottomSeprator = true, ...given }: Props) {
  const t = useText();
  const identify = useAutomationId();
  const theme = useThemeOr(given.theme);
  const styles = pickStyles(theme, { legacy: HeaderWithIconsStyles, orbisk: StyleWithOrbiskTheme });
  const isOrbisk = !!(theme as Partial<OrbiskTheme>).isOrbiskDesignSystem;
  const imageStyle = (source: Source | undefined, style: StyleProp<ImageStyle>) => [
    styles.image,
    isRTL() && isMirrored(source, isOrbisk) && styles.turned,
    given.imageStyle,
    style,
  ];
  const isMenu = given.rightImage1 === CommonImages.ARROW_DOWN_GREY;
  const initials = !!given.nameInitials && <NameInitialsProfile nameInitials={given.nameInitials} />;
  const { testID: rightText } = identify(given.rightText || '');
  const rightID = (part: string) => rightText && rightText + part;
  const shadow = { source: given.shadowImage, style: given.shadowStyle };

  return (
    <View style={[showBottomSeprator ? styles.container : styles.witoutBottomBorder, given.containerStyle]}>
      <View style={[styles.left, given.leftHeaderStyle]}>
        <HeaderImage
          source={given.leftImage}
          onPress={given.leftImageOnClick}
          otherwiseCalled={t('Header.back')}
          style={imageStyle(given.leftImage, given.leftImageStyle)}
          buttonStyle={given.customLeftBtnStyle}
          resizeMode={given.leftImageResizeMode}
          automation={given.leftImageAutomation ?? backID(given.leftImage)}
        />
        {!given.nameInitialsInRight && initials}
        <View style={[styles.names, given.nameViewStyles]}>
          {!!given.headerTitle && (
            <Text
              accessibilityRole="header"
              maxFontSizeMultiplier={1.5}
              numberOfLines={given.numberOfLines}
              style={[
                given.modalDialogTitle ? styles.dialogHeaderTitle : styles.headerTitle,
                given.headerTitleStyle,
              ]}
              {...identify(given.headerTitle, given.titleAutomation)}
            >
              {given.headerTitle}
            </Text>
          )}
          {!!given.headerDescription && <Text style={styles.descTitle}>{given.headerDescription}</Text>}
          {given.headerDescriptionComponent}
        </View>
      </View>
      <View style={[styles.right, !!given.rightText && styles.explained, isMenu && styles.menu]}>
        <HeaderImage
          source={given.rightImage1}
          onPress={given.rightImage1OnClick}
          label={given.rightImage1Label}
          isExplained={!!given.rightText}
          style={[
            !!given.rightText && { tintColor: styles.rightText.color },
            imageStyle(given.rightImage1, given.RightimageStyle),
          ]}
          buttonStyle={given.rightImage1ContainerStyle}
          resizeMode={given.rightImageResizeMode}
          automation={given.rightImageAutomation ?? rightID('image')}
          shadow={given.showShadowOnRightImage1 === false ? undefined : shadow}
          count={given.unreadNotificationCount}
          countStyles={styles}
        />
        <HeaderImage
          source={given.rightImage2}
          onPress={given.rightImage2OnClick}
          label={given.rightImage2Label}
          style={imageStyle(given.rightImage2, given.rightImage2Style)}
          buttonStyle={given.rightImage2ContainerStyle}
          resizeMode={given.rightImage2ResizeMode ?? given.rightImageResizeMode}
          shadow={given.showShadowOnRightImage2 === false ? undefined : shadow}
        />
        {!!given.rightText && (
          <Press onPress={given.rightTextOnClick} heldOpacity={0.6}>
            <Text
              // The title has to keep room for its longest word.
              maxFontSizeMultiplier={1.3}
              style={[styles.rightText, given.rightTextStyle]}
              {...renderAutomationIDs(given.rightTextAutomation ?? rightID('text'))}
            >
              {given.rightText}
            </Text>
          </Press>
        )}
        {given.imageWithCount}
        {given.nameInitialsInRight && initials}
      </View>
    </View>
  );
}
