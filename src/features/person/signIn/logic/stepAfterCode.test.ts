import { stepAfterCode } from './stepAfterCode';

const token = { accessToken: 'a' };

test.each([
  [{ showRegistration: true, loginOptions: { screenType: 'SOCIAL_ONLY' }, token }, 'RegisterScreen'],
  [
    { showRegistration: false, loginOptions: { screenType: 'PASSWORD_ONLY' }, token },
    'LoginEmailWithPassword',
  ],
  [{ loginOptions: { screenType: 'SOCIAL_ONLY' } }, 'LastSocialLogin'],
  [{ loginOptions: { screenType: 'NO_PASSWORD_NO_SOCIAL' } }, 'CreatePassword'],
  [{ loginOptions: {}, token }, undefined],
] as const)('%j leads to %s', (answer, step) => expect(stepAfterCode(answer)).toBe(step));
