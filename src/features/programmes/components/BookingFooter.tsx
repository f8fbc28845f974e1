import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';

interface Props {
  booking: { mutateAsync: () => Promise<void>; isPending: boolean };
  /** Why the member can't have a consultation now. */
  unavailableText?: string;
}

/** The button that books the next consultation, or the reason why there is none. */
export function BookingFooter({ booking, unavailableText }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  if (unavailableText) return <Text style={styles.obstacle}>{unavailableText}</Text>;
  return (
    <ThemedSubmitButton
      title={t('CareProgramme.book')}
      disabled={booking.isPending}
      onPress={() => void booking.mutateAsync()}
    />
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    obstacle: { ...typography.content_semibold, textAlign: 'center', color: text.text_body },
  });
