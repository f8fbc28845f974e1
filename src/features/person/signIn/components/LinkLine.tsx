import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';

interface Props {
  text?: string;
  link: string;
  onPress: () => void;
  disabled?: boolean;
  testID?: string;
}

/** A short text followed by a link. For screen readers the link is a button, since it has no URL. */
export function LinkLine({ text, link, onPress, disabled, testID }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.line}>
      {!!text && <Text style={styles.text}>{text}</Text>}
      <Press onPress={onPress} disabled={disabled} pressedOpacity={0.6} testID={testID}>
        <Text style={[styles.link, disabled && styles.off]}>{link}</Text>
      </Press>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center', gap: 4 },
    text: { ...typography.content_regular, textAlign: 'center', color: text.text_body },
    link: { ...typography.content_bold, color: text.text_highlight_primary },
    off: { color: text.text_placeholder },
  });
