import { biometrics } from '.';
import { CANCELLED } from './types';

/** Simulates an iPhone's key chain: a protected text can't be replaced without the user's finger or face. */
const mockKeychain = { text: null as string | null, answer: null as string | null };
jest.mock('expo-secure-store', () => {
  const requireFinger = () => {
    if (mockKeychain.answer) throw new Error(mockKeychain.answer);
  };
  return {
    async setItemAsync(
      _: string,
      text: string,
      { requireAuthentication }: { requireAuthentication: boolean },
    ) {
      if (mockKeychain.text) requireFinger();
      if (requireAuthentication) mockKeychain.text = text;
    },
    async getItemAsync() {
      if (mockKeychain.text) requireFinger();
      return mockKeychain.text;
    },
    deleteItemAsync: async () => void (mockKeychain.text = null),
  };
});

const texts = { message: 'Who is it?', cancel: 'Cancel' };

test.each([
  ['User canceled the operation.', CANCELLED],
  ['Could not authenticate the user: User canceled the authentication. إلغاء', CANCELLED],
  ['Could not authenticate the user: Timeout. ', expect.stringContaining('Timeout')],
])(
  'after "%s" the text stays secret, and a new text can be stored without an answer',
  async (answer, errorCode) => {
    Object.assign(mockKeychain, { text: 'first', answer });
    expect(await biometrics.read(texts)).toEqual({ success: false, errorCode });
    expect(await biometrics.keep('second', texts)).toBe(true);
    mockKeychain.answer = null;
    expect(await biometrics.read(texts)).toEqual({ success: true, text: 'second' });
  },
);
