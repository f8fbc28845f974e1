import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, type StyleProp, type TextStyle } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { legacyTheme } from '@/base/theme/legacy';
import { Graphic, type ImageSource } from '../images/Graphic';
import { legacyBox } from './boxStyles';
import { FieldFrame, type FrameProps } from './FieldFrame';
import { FieldRow } from './FieldRow';
import { rowIn } from './rowStyles';

export interface SelectFieldProps<Value extends string | number> extends FrameProps {
  items: readonly { label: string; value: Value }[];
  value?: Value | null;
  onValueChange: (value: Value) => void;
  /** Shown while nothing is chosen. */
  placeholder?: { label?: string; value?: unknown };
  placeholderStyle?: StyleProp<TextStyle>;
  disabled?: boolean;
  secondaryTitleStyle?: StyleProp<TextStyle>;
}

interface Props<Value extends string | number> extends SelectFieldProps<Value> {
  errorIcon: ImageSource;
  /** What opens under a touch. */
  children: (isOpen: boolean, close: () => void) => ReactNode;
}

/** A box that shows one of several things and opens their list. */
export function SelectField<Value extends string | number>({
  items,
  value,
  disabled = false,
  children,
  ...given
}: Props<Value>) {
  const styles = legacyBox(legacyTheme);
  const [isOpen, setIsOpen] = useState(false);
  const label = items.find(item => item.value === value)?.label;
  return (
    <FieldFrame
      {...given}
      styles={styles}
      customSecondaryTitleStyle={[given.secondaryTitleStyle, given.customSecondaryTitleStyle]}
    >
      <FieldRow
        style={rowIn(styles, { isError: given.isError && !disabled, isDisabled: disabled })}
        onPress={() => setIsOpen(true)}
        disabled={disabled}
        title={given.title}
        value={label ?? given.placeholder?.label}
      >
        <Text style={[styles.textStyle, !label && (given.placeholderStyle ?? styles.placeHolderTextStyle)]}>
          {label ?? given.placeholder?.label}
        </Text>
        <Graphic source={CommonImages.ARROW_DOWN_GREY} style={shapes.arrow} />
      </FieldRow>
      {children(isOpen, () => setIsOpen(false))}
    </FieldFrame>
  );
}

const shapes = StyleSheet.create({ arrow: { width: 20, height: 20 } });
