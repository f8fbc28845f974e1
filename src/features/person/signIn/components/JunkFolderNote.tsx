import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

/** Explains where to look for an e-mail that doesn't arrive. */
export function JunkFolderNote() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <Text style={styles.note}>
      {t('LoginFlow.note')} <Text style={styles.hint}>{t('LoginFlow.junkFolderNote')}</Text>
    </Text>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    note: { ...typography.content_regular, color: text.text_body },
    hint: typography.content_semibold,
  });
