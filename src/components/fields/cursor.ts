import type { TextInputInstance, TextInputProps } from 'react-native';

/** Only needed in browsers: phones keep the cursor in its place. */
export const cursorProps: Pick<TextInputProps, 'onChange'> = {};

/** Only needed in browsers: on phones, a press on a button leaves the cursor in the field. */
export const returnToField: (input: TextInputInstance | null) => void = () => {};
