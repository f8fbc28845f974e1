import { biometrics } from '.';
import { CANCELLED } from './types';

/** A key chain as an iPhone has it: a text that is kept for a finger isn't replaced without that finger. */
const mockChain = { text: null as string | null, answer: null as string | null };
jest.mock('expo-secure-store', () => {
  const ask = () => {
    if (mockChain.answer) throw new Error(mockChain.answer);
  };
  return {
    async setItemAsync(
      _: string,
      text: string,
      { requireAuthentication }: { requireAuthentication: boolean },
    ) {
      if (mockChain.text) ask();
      if (requireAuthentication) mockChain.text = text;
    },
    async getItemAsync() {
      if (mockChain.text) ask();
      return mockChain.text;
    },
    deleteItemAsync: async () => void (mockChain.text = null),
  };
});

const texts = { message: 'Who is it?', cancel: 'Cancel' };

test.each([
  ['User canceled the operation.', CANCELLED],
  ['Could not authenticate the user: User canceled the authentication. إلغاء', CANCELLED],
  ['Could not authenticate the user: Timeout. ', expect.stringContaining('Timeout')],
])('"%s" gives no text away, and a new one needs no answer', async (answer, errorCode) => {
  Object.assign(mockChain, { text: 'first', answer });
  expect(await biometrics.read(texts)).toEqual({ success: false, errorCode });
  expect(await biometrics.keep('second', texts)).toBe(true);
  mockChain.answer = null;
  expect(await biometrics.read(texts)).toEqual({ success: true, text: 'second' });
});
