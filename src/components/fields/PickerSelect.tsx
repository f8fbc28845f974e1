import { CommonImages } from '@/base/pictures/commonImages';
import { legacyTheme } from '@/base/theme/legacy';
import type { ImageSource } from '../images/Graphic';
import { ItemSelectionBottomSheet } from '../sheets/ItemSelectionBottomSheet';
import { SelectField, type SelectFieldProps } from './SelectField';

/** Longer lists have a search field. */
const SEARCHABLE_FROM = 10;

interface Props<Value extends string | number> extends SelectFieldProps<Value> {
  errorIcon?: ImageSource;
}

/** A field whose list opens in a sheet. A press on an entry selects it. */
export function PickerSelect<Value extends string | number>({
  errorIcon = CommonImages.IC_INFO,
  customErrorMessageStyle,
  ...rest
}: Props<Value>) {
  const { colors, fonts, fontSize } = legacyTheme;
  const message = { ...fonts.DAVuved.regular, ...fontSize.fontSize16, color: colors.inputText.errorColor };
  return (
    <SelectField
      {...rest}
      errorIcon={errorIcon}
      // The caller's style only applies where the field sets nothing.
      customErrorMessageStyle={[customErrorMessageStyle, message]}
    >
      {(isOpen, close) => (
        <ItemSelectionBottomSheet
          visible={isOpen}
          title={rest.title}
          items={rest.items}
          searchEnabled={rest.items.length > SEARCHABLE_FROM}
          selectedItemData={{ value: rest.value ?? undefined }}
          onClose={close}
          onSelect={({ value }) => {
            close();
            rest.onValueChange(value);
          }}
        />
      )}
    </SelectField>
  );
}
