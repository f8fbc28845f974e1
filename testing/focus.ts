import { TextInput } from 'react-native';

/** Whether an error has put the focus back into the field since the last call. */
export function isBackInField() {
  const focus = jest.mocked((TextInput as unknown as { prototype: { focus: () => void } }).prototype.focus);
  const { length } = focus.mock.calls;
  focus.mockClear();
  return length > 0;
}
