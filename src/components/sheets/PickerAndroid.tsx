import { useState } from 'react';
import type { ModalProps, StyleProp, ViewStyle } from 'react-native';
import { useText } from '@/base/texts/text';
import { Wheel } from './Wheel';
import { WheelSheet } from './WheelSheet';

interface Props {
  /** The parent sets this to false in `onItemSelected` and `onClose`. */
  visible: boolean;
  wheelPickerData: readonly string[];
  selectedItem?: number;
  onItemSelected: (index: number) => void;
  onClose: () => void;
  style?: StyleProp<ViewStyle>;
  animationType?: ModalProps['animationType'];
  isKeyboardAvoidingShown?: boolean;
}

/** A sheet with a wheel of texts. Each time it opens at the selected item. */
export const PickerAndroid = ({ visible, ...rest }: Props) => (visible ? <OpenPicker {...rest} /> : null);

function OpenPicker({ wheelPickerData, selectedItem = 0, style, ...rest }: Omit<Props, 'visible'>) {
  const t = useText();
  const [index, setIndex] = useState(selectedItem);
  return (
    <WheelSheet
      animationType={rest.animationType}
      isKeyboardAvoidingShown={rest.isKeyboardAvoidingShown}
      modalCustomStyle={style}
      onDone={() => rest.onItemSelected(index)}
      onCancel={rest.onClose}
    >
      <Wheel
        label={t('Wheels.choose')}
        entries={wheelPickerData}
        initialIndex={selectedItem}
        onChange={setIndex}
      />
    </WheelSheet>
  );
}
