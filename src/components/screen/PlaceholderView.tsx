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
  /** Stands below: further buttons, lists. */
  children?: ReactNode;
  titleStyle?: StyleProp<TextStyle>;
  descriptionStyle?: StyleProp<TextStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  buttonTextStyle?: StyleProp<TextStyle>;
  /** For the image. Only a mark that isn't the whole page is smaller. */
  customPlaceholderStyle?: StyleProp<ImageStyle>;
  cutomContainerStyle?: StyleProp<ViewStyle>;
  /** For children that aren't buttons, and need another room. */
  childrenStyle?: StyleProp<ViewStyle>;
  /** For test tools that know this page by names of its own. */
  ids?: { whole?: string; image?: string; title?: string; description?: string; button?: string };
}

const { PACKAGES, PLACEHOLDER_VIEW } = AutomationIds;

/** What a screen shows when it has nothing else to show: a picture, what it means, and perhaps a way on. */
export function PlaceholderView({ image, title, description, children, ...given }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={[styles.container, given.cutomContainerStyle]} {...renderAutomationIDs(given.ids?.whole)}>
      <Graphic
        source={image}
        style={[styles.image, given.customPlaceholderStyle]}
        {...renderAutomationIDs(given.ids?.image ?? PACKAGES.PLACEHOLDER_IMAGE)}
      />
      {!!title && (
        <LiveText
          accessibilityRole="header"
          style={[styles.title, given.titleStyle]}
          {...renderAutomationIDs(given.ids?.title ?? PLACEHOLDER_VIEW.TITLE)}
        >
          {title}
        </LiveText>
      )}
      {!!description && (
        <Text
          style={[styles.description, given.descriptionStyle]}
          {...renderAutomationIDs(given.ids?.description ?? PLACEHOLDER_VIEW.DESCRIPTION)}
        >
          {description}
        </Text>
      )}
      {given.enableButton && (
        <Press onPress={given.onPressButton} heldOpacity={0.6} style={[styles.button, given.buttonStyle]}>
          <Text
            style={[styles.buttonText, given.buttonTextStyle]}
            {...renderAutomationIDs(given.ids?.button ?? PLACEHOLDER_VIEW.BUTTON_TITLE)}
          >
            {given.buttonTitle}
          </Text>
        </Press>
      )}
      {!!children && <View style={given.childrenStyle ?? styles.buttons}>{children}</View>}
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
    // They are equally wide, whatever room a screen leaves at its sides.
    buttons: { width: '100%', maxWidth: 320, marginTop: 8 },
    buttonText: { ...typography.subhead_bold, ...centred, color: text.action },
  });
};
