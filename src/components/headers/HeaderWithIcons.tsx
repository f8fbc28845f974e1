import type { ReactNode } from 'react';
import { Text, View, type ImageStyle, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { useWhileFocused } from '@/base/navigation/useWhileFocused';
import { CommonImages } from '@/base/pictures/commonImages';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useThemeOr, type OrbiskTheme } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { announceTitle } from '@/platform/screenReader';
import { renderAutomationIDs } from '../automation/ids';
import { useAutomationId } from '../automation/useAutomationId';
import { Press } from '../buttons/Press';
import type { ImageSource, ResizeMode } from '../images/Graphic';
import { getBackButtonId, HeaderImage } from './HeaderImage';
import { HeaderWithIconsStyles, StyleWithOrbiskTheme } from './headerStyles';
import { NameInitialsProfile } from './NameInitialsProfile';

type Action = (() => void) | null;
type Source = ImageSource | null | false | '';

/**
 * Each element is rendered if its prop is set. Styles are merged over those of the header. `…Automation` are automation
 * ids; by default the ids of the title and the right text are made of these texts, and the back arrow has a fixed id.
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
  /** The label for screen readers. An image beside a right text needs none. */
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
  /** Drawn behind the right images, unless `showShadowOnRightImage1` or `showShadowOnRightImage2` is false. */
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
  /** Shown as a badge on the first right image. */
  unreadNotificationCount?: number;
  nameInitials?: string;
  nameInitialsInRight?: boolean;

  /** Whether the title has the style of a dialog's title. */
  modalDialogTitle?: boolean;
  showBottomSeprator?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

/**
 * In right-to-left languages the legacy theme mirrors every image, except the arrow that was drawn for these languages.
 * Orbisk mirrors only the back arrow. A `transform` in the caller's style overrides this.
 */
const isMirrored = (source: unknown, isOrbisk: boolean) =>
  isOrbisk ? source === CommonImages.ARROW_LEFT : source !== CommonImages.ARROW_RIGHT_BLACK;

/** The bar at the top of a screen. The screen decides what its buttons do. */
export function HeaderWithIcons({ showBottomSeprator = true, ...rest }: Props) {
  const t = useText();
  const getAutomationProps = useAutomationId();
  const theme = useThemeOr(rest.theme);
  useWhileFocused(() => announceTitle(rest.headerTitle), rest.headerTitle);
  const styles = pickStyles(theme, { legacy: HeaderWithIconsStyles, orbisk: StyleWithOrbiskTheme });
  const isOrbisk = !!(theme as Partial<OrbiskTheme>).isOrbiskDesignSystem;
  const imageStyle = (source: Source | undefined, style: StyleProp<ImageStyle>) => [
    styles.image,
    isRTL() && isMirrored(source, isOrbisk) && styles.turned,
    rest.imageStyle,
    style,
  ];
  const isMenu = rest.rightImage1 === CommonImages.ARROW_DOWN_GREY;
  const initials = !!rest.nameInitials && <NameInitialsProfile nameInitials={rest.nameInitials} />;
  const { testID: rightTextId } = getAutomationProps(rest.rightText || '');
  const getRightId = (part: string) => rightTextId && rightTextId + part;
  const shadow = { source: rest.shadowImage, style: rest.shadowStyle };

  return (
    <View style={[showBottomSeprator ? styles.container : styles.witoutBottomBorder, rest.containerStyle]}>
      <View style={[styles.left, rest.leftHeaderStyle]}>
        <HeaderImage
          source={rest.leftImage}
          onPress={rest.leftImageOnClick}
          fallbackLabel={t('Header.back')}
          style={imageStyle(rest.leftImage, rest.leftImageStyle)}
          buttonStyle={rest.customLeftBtnStyle}
          resizeMode={rest.leftImageResizeMode}
          automation={rest.leftImageAutomation ?? getBackButtonId(rest.leftImage)}
        />
        {!rest.nameInitialsInRight && initials}
        <View style={[styles.names, rest.nameViewStyles]}>
          {!!rest.headerTitle && (
            <Text
              accessibilityRole="header"
              maxFontSizeMultiplier={1.5}
              numberOfLines={rest.numberOfLines}
              style={[
                rest.modalDialogTitle ? styles.dialogHeaderTitle : styles.headerTitle,
                rest.headerTitleStyle,
              ]}
              {...getAutomationProps(rest.headerTitle, rest.titleAutomation)}
            >
              {rest.headerTitle}
            </Text>
          )}
          {!!rest.headerDescription && <Text style={styles.descTitle}>{rest.headerDescription}</Text>}
          {rest.headerDescriptionComponent}
        </View>
      </View>
      <View style={[styles.right, !!rest.rightText && styles.explained, isMenu && styles.menu]}>
        <HeaderImage
          source={rest.rightImage1}
          onPress={rest.rightImage1OnClick}
          label={rest.rightImage1Label}
          isLabelledByText={!!rest.rightText}
          style={[
            !!rest.rightText && { tintColor: styles.rightText.color },
            imageStyle(rest.rightImage1, rest.RightimageStyle),
          ]}
          buttonStyle={rest.rightImage1ContainerStyle}
          resizeMode={rest.rightImageResizeMode}
          automation={rest.rightImageAutomation ?? getRightId('image')}
          shadow={rest.showShadowOnRightImage1 === false ? undefined : shadow}
          count={rest.unreadNotificationCount}
          countStyles={styles}
        />
        <HeaderImage
          source={rest.rightImage2}
          onPress={rest.rightImage2OnClick}
          label={rest.rightImage2Label}
          style={imageStyle(rest.rightImage2, rest.rightImage2Style)}
          buttonStyle={rest.rightImage2ContainerStyle}
          resizeMode={rest.rightImage2ResizeMode ?? rest.rightImageResizeMode}
          shadow={rest.showShadowOnRightImage2 === false ? undefined : shadow}
        />
        {!!rest.rightText && (
          <Press onPress={rest.rightTextOnClick} pressedOpacity={0.6}>
            <Text
              // A larger text would leave too little room for the longest word of the title.
              maxFontSizeMultiplier={1.3}
              style={[styles.rightText, rest.rightTextStyle]}
              {...renderAutomationIDs(rest.rightTextAutomation ?? getRightId('text'))}
            >
              {rest.rightText}
            </Text>
          </Press>
        )}
        {rest.imageWithCount}
        {rest.nameInitialsInRight && initials}
      </View>
    </View>
  );
}
