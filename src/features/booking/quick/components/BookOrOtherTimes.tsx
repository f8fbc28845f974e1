import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';

interface Props {
  /** The doctor's name. */
  name?: string;
  isDisabled: boolean;
  onBook: () => void;
  onOtherTimes: () => void;
}

/** Buttons that book a doctor's next time, or show the others. */
export function BookOrOtherTimes({ name, isDisabled, onBook, onOtherTimes }: Props) {
  const t = useText();
  return (
    <View style={styles.row}>
      <View style={styles.button}>
        <ThemedSubmitButton
          type="secondary_L"
          title={t('quickBooking.otherTimes')}
          itemName={name}
          disabled={isDisabled}
          onPress={onOtherTimes}
        />
      </View>
      <View style={styles.button}>
        <ThemedSubmitButton
          title={t('quickBooking.book')}
          itemName={name}
          disabled={isDisabled}
          onPress={onBook}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 12 }, button: { flex: 1 } });
