import { useState } from 'react';
import { Text } from 'react-native';
import { FieldRow } from '@/components/fields/FieldRow';
import { Graphic, type ImageSource } from '@/components/images/Graphic';
import { CommonImages } from '@/base/pictures/commonImages';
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

/** A box like that of the text field, for a value that is chosen elsewhere. */
export function FloatingDropDown({ label, value, error, rightIcon, ...given }: Props) {
  const styles = useFloatingBoxStyles();
  // Once raised, the label stays where it is.
  const [isRaised, setIsRaised] = useState(!!value);
  if (value && !isRaised) setIsRaised(true);

  return (
    <FloatingBox
      label={label}
      isRaised={isRaised}
      duration={given.floatingAnimationDuration}
      error={error}
      isRequired={given.isRequired}
      disabled={given.disabled}
    >
      <FieldRow
        onPress={given.onClickDropdownField}
        disabled={given.disabled}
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
