/*
 * Shows a centred message with a retry button below it. It requests nothing and keeps no state: a
 * press only calls `onRetry`, so the parent has to repeat the request and decide when this view
 * makes way for another.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';

/** Nobody can say now when the next consultation is, or can be. */
export function NextUnread({ onRetry }: { onRetry: () => void }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View>
      <Text style={styles.text}>{t('CareProgramme.nextUnread')}</Text>
      <ThemedTransparentButton title={t('Screen.retry')} onPress={onRetry} />
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    text: { ...typography.content_semibold, textAlign: 'center', color: text.text_body },
  });
