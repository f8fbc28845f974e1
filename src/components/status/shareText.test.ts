/*
 * Checks how `shareText` translates each outcome of the system's dialog into an action, and when
 * it shows a toast. `Share.share` is replaced for each case, while the action constants stay real.
 */
import { Share } from 'react-native';
import * as toasts from '@/server/network/toasts';
import { shareText } from './shareText';

jest.mock('@/server/network/toasts', () => ({ errorMessageToast: jest.fn() }));

// Each row holds the name, what `Share.share` does, the expected action and the expected number of
// toasts.
test.each<[string, () => Promise<unknown>, string | undefined, number]>([
  ['shares the text', async () => ({ action: 'sharedAction', activityType: 'mail' }), 'sharedAction', 0],
  ['shares the text from a browser', async () => undefined, 'sharedAction', 0],
  [
    'closes the browser’s dialog',
    () => Promise.reject(new DOMException('Share canceled', 'AbortError')),
    'dismissedAction',
    0,
  ],
  [
    'has a browser that can’t share',
    () => Promise.reject(new Error('Share is not supported in this browser')),
    undefined,
    1,
  ],
])(
  'the user gets an error message only if sharing isn’t possible: the user %s',
  async (_, share, action, toastCount) => {
    // The mock is shared by all rows, so calls from an earlier one would be counted too.
    jest.mocked(toasts.errorMessageToast).mockClear();
    jest.spyOn(Share, 'share').mockImplementation(share as never);
    expect((await shareText('Come along'))?.action).toBe(action);
    expect(toasts.errorMessageToast).toHaveBeenCalledTimes(toastCount);
  },
);
