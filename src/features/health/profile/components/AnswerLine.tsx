import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

/** How many answers a line shows. */
export const SHOWN = 3;

interface Props {
  /** What the answers are about. */
  name?: string;
  /** The first answers. */
  text: string;
  /** How many there are in all. */
  count: number;
}

/** Answers in one line, and how many there are besides. */
export function AnswerLine({ name, text, count }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.row}>
      {!!name && <Text style={styles.name}>{name}</Text>}
      <Text numberOfLines={1} style={styles.list}>
        {text}
      </Text>
      {count > SHOWN && <Text style={styles.more}>{t('HealthProfile.more', { count: count - SHOWN })}</Text>}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
    // The name is never cut, only the list beside it.
    name: { ...typography.content_bold, flexShrink: 0, color: text.text_heading },
    list: { ...typography.content_regular, flexShrink: 1, color: text.text_heading },
    more: { ...typography.content_bold, flexShrink: 0, color: text.text_body },
  });
