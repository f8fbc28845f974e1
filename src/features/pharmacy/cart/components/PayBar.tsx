import { StyleSheet, View } from 'react-native';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { AmountDue, type AmountDueProps } from './AmountDue';

interface Props extends AmountDueProps {
  title: string;
  isDisabled?: boolean;
  isBusy?: boolean;
  onPress: () => void;
}

/** The amount to pay and the button for the next step. They stay side by side even on the smallest phones. */
export const PayBar = ({ title, isDisabled, isBusy, onPress, ...amount }: Props) => (
  <View style={styles.bar}>
    <AmountDue {...amount} />
    <View style={styles.button}>
      <ThemedSubmitButton title={title} disabled={isDisabled} isBusy={isBusy} onPress={onPress} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 16, rowGap: 8 },
  button: { flexGrow: 1, minWidth: 128 },
});
