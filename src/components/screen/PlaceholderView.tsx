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
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '../automation/automationIds';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { Graphic, type ImageSource } from '../images/Graphic';
import { LiveText } from '../visibility/LiveText';

interface Props {
  image?: ImageSource;
  title?: string;
  description?: string;
  enableButton?: boolean;
  buttonTitle?: string;
  onPressButton?: () => void;
  /** Shown at the end: further buttons or lists. */
  children?: ReactNode;
  titleStyle?: StyleProp<TextStyle>;
  descriptionStyle?: StyleProp<TextStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  buttonTextStyle?: StyleProp<TextStyle>;
  /** The style of the image. Only a placeholder that doesn't fill the screen has a smaller image. */
  customPlaceholderStyle?: StyleProp<ImageStyle>;
  cutomContainerStyle?: StyleProp<ViewStyle>;
  /** Replaces the usual width, for children that aren't buttons. */
  childrenStyle?: StyleProp<ViewStyle>;
  /** Automation ids, for screens that have their own. */
  ids?: { container?: string; image?: string; title?: string; description?: string; button?: string };
}

const { PACKAGES, PLACEHOLDER_VIEW } = AutomationIds;

/** Shown when a screen has no content: an image, an explanation, and perhaps a button. */
export function PlaceholderView({ image, title, description, children, ...rest }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={[styles.container, rest.cutomContainerStyle]} {...renderAutomationIDs(rest.ids?.container)}>
      <Graphic
        source={image}
        style={[styles.image, rest.customPlaceholderStyle]}
        {...renderAutomationIDs(rest.ids?.image ?? PACKAGES.PLACEHOLDER_IMAGE)}
      />
      {!!title && (
        <LiveText
          accessibilityRole="header"
          style={[styles.title, rest.titleStyle]}
          {...renderAutomationIDs(rest.ids?.title ?? PLACEHOLDER_VIEW.TITLE)}
        >
          {title}
        </LiveText>
      )}
      {!!description && (
        <Text
          style={[styles.description, rest.descriptionStyle]}
          {...renderAutomationIDs(rest.ids?.description ?? PLACEHOLDER_VIEW.DESCRIPTION)}
        >
          {description}
        </Text>
      )}
      {rest.enableButton && (
        <Press onPress={rest.onPressButton} pressedOpacity={0.6} style={[styles.button, rest.buttonStyle]}>
          <Text
            style={[styles.buttonText, rest.buttonTextStyle]}
            {...renderAutomationIDs(rest.ids?.button ?? PLACEHOLDER_VIEW.BUTTON_TITLE)}
          >
            {rest.buttonTitle}
          </Text>
        </Press>
      )}
      {!!children && <View style={rest.childrenStyle ?? styles.buttons}>{children}</View>}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) => {
  const centred = { textAlign: 'center' } as const;
  return StyleSheet.create({
    container: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 16 },
    image: { width: 160, height: 120 },
    title: { ...typography.title_bold, ...centred, color: text.text_heading },
    description: { ...typography.subhead_regular, ...centred, width: '85%', color: text.text_body },
    button: {
      minHeight: 44,
      justifyContent: 'center',
      marginTop: 8,
      paddingHorizontal: 24,
      paddingVertical: 8,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: text.action,
    },
    // All buttons have the same width, whatever padding the screen has.
    buttons: { width: '100%', maxWidth: 320, marginTop: 8 },
    buttonText: { ...typography.subhead_bold, ...centred, color: text.action },
  });
};
