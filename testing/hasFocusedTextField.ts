import { TextInput } from 'react-native';

/** Whether the app has focused a text field since the last call, for example because of an error. */
export function hasFocusedTextField() {
  const focus = jest.mocked((TextInput as unknown as { prototype: { focus: () => void } }).prototype.focus);
  const { length } = focus.mock.calls;
  focus.mockClear();
  return length > 0;
}
