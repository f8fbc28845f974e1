import { StackActions } from '@react-navigation/native';
import { act } from '@testing-library/react-native';
import { navigationRef } from '@/base/navigation/ref';

/**
 * Opens the page outside this repository first, so that it is below the tested screen. "ContactUs" stands for this
 * page.
 */
export async function openOutsidePage<Params>(params: Params) {
  await act(() => navigationRef.dispatch(StackActions.push('ContactUs')));
  return params;
}
