import { TextInput } from 'react-native';

/** Whether a refusal has led back into the field since this was asked last. */
export function isBackInField() {
  const focus = jest.mocked((TextInput as unknown as { prototype: { focus: () => void } }).prototype.focus);
  const { length } = focus.mock.calls;
  focus.mockClear();
  return length > 0;
}
