import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { AutomationIds } from '../automation/automationIds';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';
import { Graphic } from '../images/Graphic';
import { legacyTextStyle } from './legacyTextStyle';

interface Props {
  message?: string;
  /** The patient can't book before the document is updated. */
  isUrgent?: boolean;
  onUpdate?: () => void;
}

/** Says that an identity document has expired, with a button to update it. */
export function ExpiredDocument({ message, isUrgent = false, onUpdate }: Props) {
  const t = useText();
  const styles = ExpiredDocumentStyle(legacyTheme);
  return (
    <View
      style={[styles.strip, isUrgent && styles.urgentStrip]}
      {...renderAutomationIDs(AutomationIds.CHECKOUT.WARNING_BOX_VIEW)}
    >
      <Graphic
        source={isUrgent ? CommonImages.INFO_RED : CommonImages.IC_EXPIRED}
        style={styles.icon}
        {...renderAutomationIDs(AutomationIds.CHECKOUT.INFO_RED)}
      />
      <Text style={[styles.text, isUrgent && styles.urgentText]}>{message}</Text>
      <Press onPress={onUpdate} style={styles.button} pressedOpacity={0.7}>
        <Text style={styles.buttonText}>{t('ProfileDetails.UpdateNow')}</Text>
      </Press>
    </View>
  );
}

const ExpiredDocumentStyle = (theme: LegacyTheme) => {
  const { colors, fonts, fontSize } = theme;
  return StyleSheet.create({
    // With large text, the button moves below the message.
    strip: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      gap: 8,
      padding: 12,
      borderRadius: 8,
      backgroundColor: colors.pendingBackground,
    },
    urgentStrip: { backgroundColor: colors.lightErrorColor },
    icon: { width: 24, height: 24 },
    text: {
      ...legacyTextStyle(theme, 'semiBold', 14, colors.pendingText),
      flexGrow: 1,
      flexShrink: 1,
      flexBasis: '40%',
    },
    urgentText: { color: colors.errorColor },
    button: { padding: 8, borderRadius: 6, backgroundColor: colors.white },
    buttonText: { ...fonts.DAVuved.bold, ...fontSize.fontSize13, color: colors.darkBlue },
  });
};
