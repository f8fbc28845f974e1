import { act } from '@testing-library/react-native';
import { StackActions } from '@react-navigation/native';
import { navigationRef } from '@/base/navigation/ref';

/** A page outside this repository lies below: here "ContactUs" stands for it. */
export async function openFrom<Given>(given: Given) {
  await act(() => navigationRef.dispatch(StackActions.push('ContactUs')));
  return given;
}
