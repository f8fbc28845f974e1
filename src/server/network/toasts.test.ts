import { showTexts } from '@/base/texts/text';
import { connectivity } from '@/platform/connectivity';
import { replaceStore } from '../../../testing/replaceStore';
import { errorToast, getErrorText } from './toasts';

test('an error toast always has a text, in the current language', () => {
  showTexts('en', { 'Button.alertMsg': 'Something went wrong' });
  jest.spyOn(connectivity, 'isConnected').mockReturnValue(true);
  const dispatch = jest.fn();
  replaceStore({}, dispatch);
  errorToast({ data: { issue: [{}] } });
  showTexts('ar', { 'Button.alertMsg': 'حدث خطأ' });
  errorToast(new Error('not a request'));
  expect(dispatch.mock.calls.map(([{ data }]) => [data.messageType, data.message])).toEqual([
    ['ALERT_TOAST_ERROR', 'Something went wrong'],
    ['ALERT_TOAST_ERROR', 'حدث خطأ'],
  ]);
});

test.each([
  [undefined, 'Sold out'],
  [true, 'Sold out'],
  [false, 'offline'],
])('while the network is connected: %s, an error without a code reads "%s"', (isConnected, expected) => {
  showTexts('en', { 'InternetAlert.connectToNetwork': 'offline' });
  jest.spyOn(connectivity, 'isConnected').mockReturnValue(isConnected);
  expect(getErrorText({ data: { message: 'Sold out' } })).toBe(expected);
});
