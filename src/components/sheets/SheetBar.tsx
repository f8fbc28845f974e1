import { StyleSheet, Text, View, type ColorValue, type StyleProp, type TextStyle } from 'react-native';
import { useText } from '@/base/texts/text';
import { renderAutomationIDs } from '../automation/ids';
import { Press } from '../buttons/Press';

interface Props {
  onCancel?: () => void;
  onDone: () => void;
  isDoneDisabled?: boolean;
  color?: ColorValue;
  buttonStyle: StyleProp<TextStyle>;
}

/** The cancel and done buttons at the top of a sheet whose selection has to be confirmed. */
export function SheetBar({ onCancel, onDone, isDoneDisabled = false, color, buttonStyle }: Props) {
  const t = useText();
  const renderButton = (text: string, onPress: () => void, disabled = false) => (
    <Press
      onPress={onPress}
      disabled={disabled}
      style={disabled && styles.disabled}
      {...renderAutomationIDs(text)}
    >
      <Text style={buttonStyle}>{text}</Text>
    </Press>
  );
  return (
    <View style={[styles.bar, { backgroundColor: color }]}>
      {onCancel ? renderButton(t('ProfileDetails.buttonCancel'), onCancel) : <View />}
      {renderButton(t('CancelOrder.done'), onDone, isDoneDisabled)}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    borderTopStartRadius: 20,
    borderTopEndRadius: 20,
  },
  disabled: { opacity: 0.3 },
});
