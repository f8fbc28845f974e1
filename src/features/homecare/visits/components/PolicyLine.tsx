/*
 * Shows a sentence with a link to the cancellation policy, whose address comes from the app
 * configuration in the store. Pressing the link opens that address in the PrivacyPolicy screen.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { getConfigValueByLang } from '@/base/helpers/appConfig';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { appConfigSelector } from '@/server/configuration/appConfig';

/** The policy has no name of its own in the configuration. */
const POLICY = 'Homecare FAQ';

/** Leads to what cancelling means, where that is written. */
export function PolicyLine() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  // The description has to match exactly, including upper and lower case. The result is undefined
  // while there is no configuration or no such entry.
  const entry = useSelector(appConfigSelector)?.find(({ description }) => description === POLICY);
  const uri: string = getConfigValueByLang(entry);
  // Without an address the link would lead nowhere, so the whole sentence is left out.
  if (!uri) return null;
  return (
    <Text style={styles.text}>
      {t('AppointmentDetails.PolicyInfoText')}{' '}
      <Text
        accessibilityRole="link"
        style={styles.link}
        onPress={() => navigate('PrivacyPolicy', { title: t('MyShoppingList.Homecare'), uri })}
      >
        {t('AppointmentDetails.CancelPolicy')}
      </Text>
    </Text>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    text: { ...typography.content_regular, color: text.text_body },
    link: { color: text.action, textDecorationLine: 'underline' },
  });
