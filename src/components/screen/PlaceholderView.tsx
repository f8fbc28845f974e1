import type { ReactNode } from 'react';
import {
  StyleSheet,
  Text,
  View,
  type ImageStyle,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import type { LegacyTheme } from '@/base/theme/legacy';
import type { OrbiskTheme } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import type { TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '../automation/automationIds';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { Graphic, type ImageSource } from '../images/Graphic';

interface Props {
  theme?: AnyTheme;
  image?: ImageSource;
  title?: string;
  description?: string;
  enableButton?: boolean;
  buttonTitle?: string;
  onPressButton?: () => void;
  /** Stands below: further buttons, lists. */
  children?: ReactNode;
  titleStyle?: StyleProp<TextStyle>;
  descriptionStyle?: StyleProp<TextStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  buttonTextStyle?: StyleProp<TextStyle>;
  /** For the image. */
  customPlaceholderStyle?: StyleProp<ImageStyle>;
  cutomContainerStyle?: StyleProp<ViewStyle>;
  childrenStyle?: StyleProp<ViewStyle>;
}

const { PACKAGES, PLACEHOLDER_VIEW } = AutomationIds;

/** What a screen shows when it has nothing else to show: a picture, what it means, and perhaps a way on. */
export function PlaceholderView({ theme, image, title, description, children, ...given }: Props) {
  const styles = pickStyles(theme, { legacy: Styles, orbisk: StylesOrbisk, tokenized: StylesTokenized });
  return (
    <View style={[styles.container, given.cutomContainerStyle]}>
      <Graphic
        source={image}
        style={[styles.image, given.customPlaceholderStyle]}
        {...renderAutomationIDs(PACKAGES.PLACEHOLDER_IMAGE)}
      />
      {!!title && (
        <Text
          accessibilityRole="header"
          style={[styles.title, given.titleStyle]}
          {...renderAutomationIDs(PLACEHOLDER_VIEW.TITLE)}
        >
          {title}
        </Text>
      )}
      {!!description && (
        <Text
          style={[styles.description, given.descriptionStyle]}
          {...renderAutomationIDs(PLACEHOLDER_VIEW.DESCRIPTION)}
        >
          {description}
        </Text>
      )}
      {given.enableButton && (
        <Press onPress={given.onPressButton} heldOpacity={0.6} style={[styles.button, given.buttonStyle]}>
          <Text
            style={[styles.buttonText, given.buttonTextStyle]}
            {...renderAutomationIDs(PLACEHOLDER_VIEW.BUTTON_TITLE)}
          >
            {given.buttonTitle}
          </Text>
        </Press>
      )}
      <View style={given.childrenStyle}>{children}</View>
    </View>
  );
}

function shapes(title: TextStyle, description: TextStyle, buttonText: TextStyle) {
  const centred = { textAlign: 'center' } as const;
  return StyleSheet.create({
    container: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 16 },
    image: { width: 110, height: 110 },
    title: { ...title, ...centred },
    description: { ...description, ...centred, width: '65%' },
    button: {
      minHeight: 44,
      justifyContent: 'center',
      marginTop: 8,
      paddingHorizontal: 24,
      paddingVertical: 8,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: buttonText.color,
    },
    buttonText: { ...buttonText, ...centred },
  });
}

const Styles = ({ colors, fonts: { DAVuved: face }, fontSize }: LegacyTheme) =>
  shapes(
    { ...face.bold, ...fontSize.fontSize20, color: colors.primaryText },
    { ...face.regular, ...fontSize.fontSize16, color: colors.subText },
    { ...face.bold, ...fontSize.fontSize16, color: colors.darkBlue },
  );

const StylesOrbisk = ({ colors: { neutralColors }, typography }: OrbiskTheme) =>
  shapes(
    { ...typography.title_2_20_bold, color: neutralColors._900 },
    { ...typography.subhead_16_regular, color: neutralColors._400 },
    { ...typography.subhead_16_bold, color: neutralColors._900 },
  );

const StylesTokenized = ({ text, typography }: TokenizedTheme) =>
  shapes(
    { ...typography.title_bold, color: text.text_heading },
    { ...typography.subhead_regular, color: text.text_body },
    { ...typography.subhead_bold, color: text.action },
  );
