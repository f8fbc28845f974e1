import { useState } from 'react';
import type { ModalProps, StyleProp, ViewStyle } from 'react-native';
import { useText } from '@/base/texts/text';
import { Wheel } from './Wheel';
import { WheelSheet } from './WheelSheet';

interface Props {
  /** The owner turns it off after either answer. */
  visible: boolean;
  wheelPickerData: readonly string[];
  selectedItem?: number;
  onItemSelected: (index: number) => void;
  onClose: () => void;
  style?: StyleProp<ViewStyle>;
  animationType?: ModalProps['animationType'];
  isKeyboardAvoidingShown?: boolean;
}

/** A sheet with a wheel of texts. Each opening starts at the selected one. */
export const PickerAndroid = ({ visible, ...given }: Props) => (visible ? <OpenPicker {...given} /> : null);

function OpenPicker({ wheelPickerData, selectedItem = 0, style, ...given }: Omit<Props, 'visible'>) {
  const t = useText();
  const [index, setIndex] = useState(selectedItem);
  return (
    <WheelSheet
      animationType={given.animationType}
      isKeyboardAvoidingShown={given.isKeyboardAvoidingShown}
      modalCustomStyle={style}
      onDone={() => given.onItemSelected(index)}
      onCancel={given.onClose}
    >
      <Wheel label={t('Wheels.choose')} entries={wheelPickerData} start={selectedItem} onTurn={setIndex} />
    </WheelSheet>
  );
}
