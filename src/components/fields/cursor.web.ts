import type { TextInputInstance, TextInputProps } from 'react-native';

/** If the app rewrites what was typed, the browser moves the cursor to the end. This moves it back. */
export const cursorProps: Pick<TextInputProps, 'onChange'> = {
  onChange({ target }) {
    const input = target as unknown as HTMLInputElement;
    const { value: typedText, selectionStart: cursor } = input;
    // The position is null in fields for e-mail addresses, which don't support it.
    if (cursor === null || cursor === typedText.length) return;
    const textBehind = typedText.slice(cursor);
    // By then, React has updated the field.
    queueMicrotask(() => {
      const { value } = input;
      // In Safari, setting the position would also focus the field.
      if (value === typedText || document.activeElement !== input) return;
      const isSameBefore = value.startsWith(typedText.slice(0, cursor));
      const position =
        !isSameBefore && value.endsWith(textBehind) ? value.length - textBehind.length : cursor;
      input.setSelectionRange(position, position);
    });
  },
};

/** Returns the focus to a field after a press on a button beside it. */
export const returnToField = (input: TextInputInstance | null) => input?.focus();
