import { CommonImages } from '@/base/pictures/commonImages';
import { legacyTheme } from '@/base/theme/legacy';
import type { ImageSource } from '../images/Graphic';
import { ItemSelectionBottomSheet } from '../sheets/ItemSelectionBottomSheet';
import { SelectField, type SelectFieldProps } from './SelectField';

/** Lists longer than this are searched rather than read. */
const MANY = 10;

interface Props<Value extends string | number> extends SelectFieldProps<Value> {
  errorIcon?: ImageSource;
}

/** A choice field: the list opens in a sheet, and a touch chooses. */
export function PickerSelect<Value extends string | number>({
  errorIcon = CommonImages.IC_INFO,
  customErrorMessageStyle,
  ...given
}: Props<Value>) {
  const { colors, fonts, fontSize } = legacyTheme;
  const message = { ...fonts.DAVuved.regular, ...fontSize.fontSize16, color: colors.inputText.errorColor };
  return (
    <SelectField
      {...given}
      errorIcon={errorIcon}
      // A caller's style fills in only what the field leaves open.
      customErrorMessageStyle={[customErrorMessageStyle, message]}
    >
      {(isOpen, close) => (
        <ItemSelectionBottomSheet
          visible={isOpen}
          title={given.title}
          items={given.items}
          searchEnabled={given.items.length > MANY}
          selectedItemData={{ value: given.value ?? undefined }}
          onClose={close}
          onSelect={({ value }) => {
            close();
            given.onValueChange(value);
          }}
        />
      )}
    </SelectField>
  );
}
