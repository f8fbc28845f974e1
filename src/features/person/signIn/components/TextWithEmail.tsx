import { StyleSheet, Text } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

interface Props {
  text: string;
  /** The whole address, or the address as the login service masks it. */
  email?: string;
}

/** A short text that ends with the user's e-mail address. */
export function TextWithEmail({ text, email }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <Text style={styles.text}>
      {text} <Text style={styles.email}>{email}</Text>
    </Text>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    text: { ...typography.content_regular, color: text.text_body },
    email: { ...typography.content_bold, color: text.text_heading },
  });
