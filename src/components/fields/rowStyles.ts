import type { TextStyle, ViewStyle } from 'react-native';

/** What is typed, in every field. The field's row shows the focus, not the input itself. */
export const typed: TextStyle = {
  flex: 1,
  minWidth: 0,
  textAlign: 'start',
  // Its own line height would push a single line off the middle.
  lineHeight: undefined,
  outlineStyle: 'solid',
  outlineWidth: 0,
  // In the browser a text of several lines keeps its first height without this.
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

/** The box or line of a field in its state: an error is seen before the focus. */
export const rowIn = (styles: RowStyles, { isFocused, isError, isDisabled }: State) => [
  styles.inputContainerStyle,
  isDisabled && styles.diableInputContainer,
  isFocused && styles.inputFocusContainerStyle,
  isError && styles.inputErrorContainerStyle,
];
