import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, type StyleProp, type TextStyle } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { legacyTheme } from '@/base/theme/legacy';
import { Graphic, type ImageSource } from '../images/Graphic';
import { legacyBoxStyles } from './boxStyles';
import { FieldFrame, type FrameProps } from './FieldFrame';
import { FieldRow } from './FieldRow';
import { getRowStyle } from './rowStyles';

export interface SelectFieldProps<Value extends string | number> extends FrameProps {
  items: readonly { label: string; value: Value }[];
  value?: Value | null;
  onValueChange: (value: Value) => void;
  /** Shown while nothing is selected. */
  placeholder?: { label?: string; value?: unknown };
  placeholderStyle?: StyleProp<TextStyle>;
  disabled?: boolean;
  secondaryTitleStyle?: StyleProp<TextStyle>;
}

interface Props<Value extends string | number> extends SelectFieldProps<Value> {
  errorIcon: ImageSource;
  /** The list that a press opens. */
  children: (isOpen: boolean, close: () => void) => ReactNode;
}

/** A box that shows the selected value. A press opens the list. */
export function SelectField<Value extends string | number>({
  items,
  value,
  disabled = false,
  children,
  ...rest
}: Props<Value>) {
  const styles = legacyBoxStyles(legacyTheme);
  const [isOpen, setIsOpen] = useState(false);
  const label = items.find(item => item.value === value)?.label;
  return (
    <FieldFrame
      {...rest}
      styles={styles}
      customSecondaryTitleStyle={[rest.secondaryTitleStyle, rest.customSecondaryTitleStyle]}
    >
      <FieldRow
        style={getRowStyle(styles, { isError: rest.isError && !disabled, isDisabled: disabled })}
        onPress={() => setIsOpen(true)}
        disabled={disabled}
        title={rest.title}
        value={label ?? rest.placeholder?.label}
      >
        <Text style={[styles.textStyle, !label && (rest.placeholderStyle ?? styles.placeHolderTextStyle)]}>
          {label ?? rest.placeholder?.label}
        </Text>
        <Graphic source={CommonImages.ARROW_DOWN_GREY} style={shapes.arrow} />
      </FieldRow>
      {children(isOpen, () => setIsOpen(false))}
    </FieldFrame>
  );
}

const shapes = StyleSheet.create({ arrow: { width: 20, height: 20 } });
