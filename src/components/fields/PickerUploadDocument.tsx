import { CommonImages } from '@/base/pictures/commonImages';
import { Wheel } from '../sheets/Wheel';
import { WheelSheet } from '../sheets/WheelSheet';
import { SelectField, type SelectFieldProps } from './SelectField';

interface Props<Value extends string | number> extends SelectFieldProps<Value> {
  /** Dims the screen above the open wheel. */
  renderOpacityView?: boolean;
}

/** A field that opens a wheel. Each turn of the wheel selects a value immediately. */
export const PickerUploadDocument = <Value extends string | number>({
  renderOpacityView = false,
  ...rest
}: Props<Value>) => (
  <SelectField {...rest} errorIcon={CommonImages.IC_INFO}>
    {(isOpen, close) => isOpen && <OpenWheel {...rest} isDimmed={renderOpacityView} close={close} />}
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
        // The wheel shows the first entry even if nothing is selected yet.
        if (start < 0 && items[0]) onValueChange(items[0].value);
        close();
      }}
    >
      <Wheel
        label={title}
        entries={items.map(({ label }) => label)}
        initialIndex={Math.max(start, 0)}
        onChange={index => onValueChange(items[index]!.value)}
      />
    </WheelSheet>
  );
}
