/*
 * Checks which texts reach the user when a request succeeds or fails. The toast tests replace the
 * store, so that a mock `dispatch` collects the actions and their `data` can be read back. The
 * connection is faked first, because the last test shows that it decides the wording.
 */
import { showTexts } from '@/base/texts/text';
import { connectivity } from '@/platform/connectivity';
import { replaceStore } from '../../../testing/replaceStore';
import { errorToast, getErrorText, successToast } from './toasts';

// The marks and the no-break space expected below come from the real function.
jest.unmock('@/base/texts/preventLineBreaks');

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

test('phone numbers in Arabic messages of the services keep their order', () => {
  showTexts('ar', {});
  jest.spyOn(connectivity, 'isConnected').mockReturnValue(true);
  const dispatch = jest.fn();
  replaceStore({}, dispatch);
  const message = 'تم الحجز. للتغيير اتصل على 800 1234';
  successToast(message);
  errorToast({ errorCode: 409, data: { message } });
  errorToast({ errorCode: 409, data: { message } }, 'الحجز');
  // A right-to-left mark comes first, then the number inside a left-to-right isolate, with its
  // space made unbreakable.
  const visibleText = 'تم الحجز. للتغيير اتصل على \u200f\u2066800\u00a01234\u2069';
  expect(dispatch.mock.calls.map(([{ data }]) => data.message)).toEqual([
    visibleText,
    visibleText,
    `الحجز: ${visibleText}`,
  ]);
});

// An unknown connection, `undefined`, counts as connected. Only `false` hides the service's
// message.
test.each([
  [undefined, 'Sold out'],
  [true, 'Sold out'],
  [false, 'offline'],
])('while the network is connected: %s, an error without a code reads "%s"', (isConnected, expected) => {
  showTexts('en', { 'InternetAlert.connectToNetwork': 'offline' });
  jest.spyOn(connectivity, 'isConnected').mockReturnValue(isConnected);
  expect(getErrorText({ data: { message: 'Sold out' } })).toBe(expected);
});
