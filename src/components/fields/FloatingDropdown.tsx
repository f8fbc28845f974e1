import { StyleSheet, Text, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useThemeOr } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { CommonAutomationIds } from '../automation/commonIds';
import { renderAutomationIDs } from '../automation/ids';
import { Graphic } from '../images/Graphic';
import { FieldFrame } from './FieldFrame';
import { FieldRow } from './FieldRow';
import { NON_BREAKING_SPACE, FloatingLabel } from './FloatingLabel';
import { legacyLineStyles, orbiskLineStyles } from './lineStyles';
import { getRowStyle } from './rowStyles';

const { ARROW_DOWN_GREY, FLOATING_DROPDOWN_VIEW, INPUT_TEXT } = CommonAutomationIds.FAMILY_MEMBER_AUTOMATION;
const { ERROR_MESSAGE, RIGHT_MESSAGE } = CommonAutomationIds.FLOATING_INPUT_TEXT;

interface Props {
  theme?: AnyTheme;
  /** The label. It is on the line until there is a value. */
  placeholder: string;
  value?: string | null;
  errorMessage?: string | null;
  /** Called when the field is pressed. The caller opens its list. */
  onClickDropdownField: () => void;
  disabled?: boolean;
  floatingAnimationDuration?: number;
  parentStyle?: StyleProp<ViewStyle>;
  placeholderStyle?: StyleProp<TextStyle>;
}

/** An underlined field whose value is selected from a list. */
export function FloatingDropdown({ theme, placeholder, value, errorMessage, disabled, ...rest }: Props) {
  const styles = pickStyles(useThemeOr(theme), { legacy: legacyLineStyles, orbisk: orbiskLineStyles });
  return (
    <FieldFrame
      styles={styles}
      title={placeholder}
      isError={!!errorMessage}
      errorMessage={errorMessage ?? ''}
      automation={{ message: ERROR_MESSAGE, rightMessage: RIGHT_MESSAGE }}
      parentStyle={[shapes.whole, rest.parentStyle]}
      {...renderAutomationIDs(FLOATING_DROPDOWN_VIEW)}
      label={
        <FloatingLabel
          text={placeholder}
          isUp={!!value}
          duration={rest.floatingAnimationDuration}
          style={[
            styles.titleStyle,
            rest.placeholderStyle,
            value ? styles.withTextAndFocus : styles.withoutTextAndFocus,
          ]}
        />
      }
    >
      <FieldRow
        style={getRowStyle(styles, { isError: !!errorMessage, isDisabled: disabled })}
        onPress={rest.onClickDropdownField}
        disabled={disabled}
        title={placeholder}
        value={value ?? ''}
        {...renderAutomationIDs(INPUT_TEXT)}
      >
        <Text numberOfLines={1} style={styles.textStyle} {...renderAutomationIDs('value')}>
          {value || NON_BREAKING_SPACE}
        </Text>
        <Graphic
          source={CommonImages.ARROW_DOWN_GREY}
          style={[shapes.arrow, styles.besideText]}
          {...renderAutomationIDs(ARROW_DOWN_GREY)}
        />
      </FieldRow>
    </FieldFrame>
  );
}

const shapes = StyleSheet.create({
  whole: { marginTop: 24 },
  arrow: { width: 20, height: 20 },
});
