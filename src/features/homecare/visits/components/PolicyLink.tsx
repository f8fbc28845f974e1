/*
 * Shows a sentence that ends in a link to the cancellation policy. useCarePolicy supplies both the
 * policy and the function that opens it, so this component knows no address.
 */
import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TextLink } from '@/components/buttons/TextLink';
import { useCarePolicy } from '../logic/useCarePolicy';

/** A link to the cancellation policy, if there is one. */
export function PolicyLink() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const policy = useCarePolicy();
  // The sentence makes no sense without its link, so both are left out.
  if (!policy) return null;
  return (
    <Text style={styles.text}>
      {t('AppointmentDetails.PolicyInfoText')}{' '}
      <TextLink style={styles.link} onPress={policy.open}>
        {t('AppointmentDetails.CancelPolicy')}
      </TextLink>
    </Text>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    text: { ...typography.content_regular, color: text.text_body },
    link: { ...typography.content_bold, color: text.action },
  });
