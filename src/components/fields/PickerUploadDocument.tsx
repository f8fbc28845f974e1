import { CommonImages } from '@/base/pictures/commonImages';
import { Wheel } from '../sheets/Wheel';
import { WheelSheet } from '../sheets/WheelSheet';
import { SelectField, type SelectFieldProps } from './SelectField';

interface Props<Value extends string | number> extends SelectFieldProps<Value> {
  /** Darkens what lies above the open wheel. */
  renderOpacityView?: boolean;
}

/** A choice field that opens a wheel, whose every turn counts at once. */
export const PickerUploadDocument = <Value extends string | number>({
  renderOpacityView = false,
  ...given
}: Props<Value>) => (
  <SelectField {...given} errorIcon={CommonImages.IC_INFO}>
    {(isOpen, close) => isOpen && <OpenWheel {...given} isDimmed={renderOpacityView} close={close} />}
  </SelectField>
);

interface OpenWheelProps<Value extends string | number> extends SelectFieldProps<Value> {
  isDimmed: boolean;
  close: () => void;
}

function OpenWheel<Value extends string | number>({
  title,
  items,
  value,
  onValueChange,
  isDimmed,
  close,
}: OpenWheelProps<Value>) {
  const start = items.findIndex(item => item.value === value);
  return (
    <WheelSheet
      name={title}
      isDimmed={isDimmed}
      hasCancelButton={false}
      onCancel={close}
      onDone={() => {
        // The wheel stands on an entry also when nothing was chosen before.
        if (start < 0 && items[0]) onValueChange(items[0].value);
        close();
      }}
    >
      <Wheel
        label={title}
        entries={items.map(({ label }) => label)}
        start={Math.max(start, 0)}
        onTurn={index => onValueChange(items[index]!.value)}
      />
    </WheelSheet>
  );
}
