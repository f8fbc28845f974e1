/*
 * Draws a strip with an icon and a message in which the words for the call centre can be pressed
 * to open the dial pad with its number. The message is cut at the translated words and put
 * together again around the link. This finds the words only if the message is in the language of
 * the app and spells them exactly like the translation, including capitals.
 */
import { StyleSheet, Text, View } from 'react-native';
import { getCallCentreNumber } from '@/base/helpers/getCallCentreNumber';
import { openDielpad } from '@/base/helpers/linksOpen';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { legacyTheme, type LegacyTheme } from '@/base/theme/legacy';
import { AutomationIds } from '../automation/automationIds';
import { renderAutomationIDs } from '../automation/ids';
import { TextLink } from '../buttons/TextLink';
import { Graphic } from '../images/Graphic';
import { legacyTextStyle } from './legacyTextStyle';

/** Says why a profile can't book. The words "call centre" are a link in the message, or follow at its end. */
export function ProfileMessage({ message }: { message: string }) {
  const t = useText();
  const styles = ProfileMessageStyle(legacyTheme);
  const link = t('DoctorDetails.callCenter');
  // "Please ask our call centre for help." gives "Please ask our " and " for help.". If the
  // message lacks the words, `after` is undefined, and a space is added before the link that
  // follows. If the message ends with them, `after` is an empty string and no space is added.
  const [before, after] = message.split(link);
  return (
    <View style={styles.strip}>
      <Graphic source={CommonImages.INFO_RED} style={styles.icon} />
      <Text
        style={styles.text}
        {...renderAutomationIDs(AutomationIds.DOCTOR_BOOK_APPOINTMENT.PATIENT_DISABLE_MESSAGE)}
      >
        {after === undefined ? `${before} ` : before}
        <TextLink style={styles.link} onPress={() => void openDielpad(getCallCentreNumber())}>
          {link}
        </TextLink>
        {after}
      </Text>
    </View>
  );
}

const ProfileMessageStyle = (theme: LegacyTheme) => {
  const { colors } = theme;
  return StyleSheet.create({
    strip: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      minHeight: 59,
      paddingVertical: 8,
      paddingHorizontal: 12,
      borderTopStartRadius: 7,
      borderTopEndRadius: 7,
      backgroundColor: colors.incompleteBg,
    },
    icon: { width: 24, height: 24 },
    text: { ...legacyTextStyle(theme, 'semiBold', 14, colors.errorColor), flex: 1 },
    link: { color: colors.darkBlue, textDecorationLine: 'underline' },
  });
};
