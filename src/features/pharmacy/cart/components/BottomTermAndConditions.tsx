/*
 * Builds one sentence with two links, to the terms and to the return policy, and varies its
 * beginning by the place where it is shown.
 */
import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TextLink } from '@/components/buttons/TextLink';
import { openReturnPolicy, openTerms } from '../logic/openPolicy';

/** Explains that the buyer accepts the terms by ordering, or by continuing to the checkout. */
export function BottomTermAndConditions({ isAtCheckout = false }: { isAtCheckout?: boolean }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // The links are placed inside the outer Text, so they flow and wrap with the sentence.
  const link = (title: string, open: () => void) => (
    <TextLink onPress={open} style={styles.link}>
      {title}
    </TextLink>
  );
  // JSX drops line breaks between elements, so the spaces around the middle word are written out.
  return (
    <Text style={styles.text}>
      {t(isAtCheckout ? 'bottomTnC.primaryCheckoutText' : 'bottomTnC.primaryText')}
      {link(t('bottomTnC.pressableTermsAndConditions'), openTerms)} {t('bottomTnC.pressableAnd')}{' '}
      {link(t('bottomTnC.pressableReturnPolicy'), openReturnPolicy)}
    </Text>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    text: { ...typography.footer_medium, color: text.text_body },
    link: { ...typography.footer_bold, color: text.action },
  });
