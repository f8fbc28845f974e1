import { useState } from 'react';
import { Text } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { FieldRow } from '@/components/fields/FieldRow';
import { Graphic, type ImageSource } from '@/components/images/Graphic';
import { FloatingBox, useFloatingBoxStyles } from './FloatingBox';

interface Props {
  label: string;
  value?: string;
  error?: string | null;
  /** Called when the field is pressed. The parent has to open the picker. */
  onClickDropdownField: () => void;
  rightIcon?: ImageSource;
  isRequired?: boolean;
  disabled?: boolean;
  floatingAnimationDuration?: number;
}

/** A field that looks like a text field, for a value that is chosen in a picker. */
export function FloatingDropDown({ label, value, error, rightIcon, ...rest }: Props) {
  const styles = useFloatingBoxStyles();
  // Once raised, the label stays where it is.
  const [isRaised, setIsRaised] = useState(!!value);
  if (value && !isRaised) setIsRaised(true);

  return (
    <FloatingBox
      label={label}
      isRaised={isRaised}
      duration={rest.floatingAnimationDuration}
      error={error}
      isRequired={rest.isRequired}
      disabled={rest.disabled}
    >
      <FieldRow
        onPress={rest.onClickDropdownField}
        disabled={rest.disabled}
        title={label}
        value={value}
        style={styles.row}
      >
        <Text numberOfLines={1} style={styles.value}>
          {value}
        </Text>
        <Graphic
          source={rightIcon ?? CommonImages.ARROW_DOWN_GREY}
          style={[styles.icon, { marginEnd: 12 }]}
        />
      </FieldRow>
    </FloatingBox>
  );
}
