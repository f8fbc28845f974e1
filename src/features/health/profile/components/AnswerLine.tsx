import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';

/** How many answers a line shows. */
export const MAX_VISIBLE_ANSWERS = 3;

interface Props {
  /** The topic of the answers. */
  name?: string;
  /** The first answers. */
  text: string;
  /** The number of all answers. */
  count: number;
}

/** Answers in one line, with the number of further ones. */
export function AnswerLine({ name, text, count }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.row}>
      {!!name && <Text style={styles.name}>{name}</Text>}
      <Text numberOfLines={1} style={styles.list}>
        {text}
      </Text>
      {count > MAX_VISIBLE_ANSWERS && (
        <Text style={styles.more}>{t('HealthProfile.more', { count: count - MAX_VISIBLE_ANSWERS })}</Text>
      )}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
    // The name is never cut, only the list next to it.
    name: { ...typography.content_bold, flexShrink: 0, color: text.text_heading },
    list: { ...typography.content_regular, flexShrink: 1, color: text.text_heading },
    more: { ...typography.content_bold, flexShrink: 0, color: text.text_body },
  });
