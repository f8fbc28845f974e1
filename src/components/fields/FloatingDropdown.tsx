import { StyleSheet, Text, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useThemeOr } from '@/base/theme/orbisk';
import { pickStyles, type AnyTheme } from '@/base/theme/pickStyles';
import { CommonAutomationIds } from '../automation/commonIds';
import { renderAutomationIDs } from '../automation/ids';
import { Graphic } from '../images/Graphic';
import { FieldFrame } from './FieldFrame';
import { FieldRow } from './FieldRow';
import { EMPTY, FloatingLabel } from './FloatingLabel';
import { legacyLine, orbiskLine } from './lineStyles';
import { rowIn } from './rowStyles';

const { ARROW_DOWN_GREY, FLOATING_DROPDOWN_VIEW, INPUT_TEXT } = CommonAutomationIds.FAMILY_MEMBER_AUTOMATION;
const { ERROR_MESSAGE, RIGHT_MESSAGE } = CommonAutomationIds.FLOATING_INPUT_TEXT;

interface Props {
  theme?: AnyTheme;
  /** The label, on the line until there is a value. */
  placeholder: string;
  value?: string | null;
  errorMessage?: string | null;
  /** The owner opens its list. */
  onClickDropdownField: () => void;
  disabled?: boolean;
  floatingAnimationDuration?: number;
  parentStyle?: StyleProp<ViewStyle>;
  placeholderStyle?: StyleProp<TextStyle>;
}

/** An underlined field whose value is chosen from a list. */
export function FloatingDropdown({ theme, placeholder, value, errorMessage, disabled, ...given }: Props) {
  const styles = pickStyles(useThemeOr(theme), { legacy: legacyLine, orbisk: orbiskLine });
  return (
    <FieldFrame
      styles={styles}
      title={placeholder}
      isError={!!errorMessage}
      errorMessage={errorMessage ?? ''}
      automation={{ message: ERROR_MESSAGE, rightMessage: RIGHT_MESSAGE }}
      parentStyle={[shapes.whole, given.parentStyle]}
      {...renderAutomationIDs(FLOATING_DROPDOWN_VIEW)}
      label={
        <FloatingLabel
          text={placeholder}
          isUp={!!value}
          duration={given.floatingAnimationDuration}
          style={[
            styles.titleStyle,
            given.placeholderStyle,
            value ? styles.withTextAndFocus : styles.withoutTextAndFocus,
          ]}
        />
      }
    >
      <FieldRow
        style={rowIn(styles, { isError: !!errorMessage, isDisabled: disabled })}
        onPress={given.onClickDropdownField}
        disabled={disabled}
        title={placeholder}
        value={value ?? ''}
        {...renderAutomationIDs(INPUT_TEXT)}
      >
        <Text numberOfLines={1} style={styles.textStyle} {...renderAutomationIDs('value')}>
          {value || EMPTY}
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
