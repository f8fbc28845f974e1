import type { TextStyle, ViewStyle } from 'react-native';

/** The text of every input. The row of the field shows the focus, not the input itself. */
export const inputTextStyle: TextStyle = {
  flex: 1,
  minWidth: 0,
  textAlign: 'start',
  // A fixed line height would move a single line away from the middle.
  lineHeight: undefined,
  outlineStyle: 'solid',
  outlineWidth: 0,
  // Without this, a multiline text keeps its first height in a browser.
  ...({ fieldSizing: 'content' } as TextStyle),
};

interface RowStyles {
  inputContainerStyle: ViewStyle;
  inputFocusContainerStyle: ViewStyle;
  inputErrorContainerStyle: ViewStyle;
  diableInputContainer: ViewStyle;
}

interface State {
  isFocused?: boolean;
  isError?: boolean;
  isDisabled?: boolean;
}

/** The style of a field's box or line for its state. An error overrides the focus. */
export const getRowStyle = (styles: RowStyles, { isFocused, isError, isDisabled }: State) => [
  styles.inputContainerStyle,
  isDisabled && styles.diableInputContainer,
  isFocused && styles.inputFocusContainerStyle,
  isError && styles.inputErrorContainerStyle,
];
