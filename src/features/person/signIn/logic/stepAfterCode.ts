import type { LoginAnswer } from '@/server/network/authService';
import { screenTypes } from '@/server/network/endpoints/loginService';

/** What the login service can ask for after the code. */
const AUTH_SCREEN_TYPE = screenTypes;

const screens = {
  [AUTH_SCREEN_TYPE.PASSWORD_ONLY]: 'LoginEmailWithPassword',
  [AUTH_SCREEN_TYPE.SOCIAL_ONLY]: 'LastSocialLogin',
  [AUTH_SCREEN_TYPE.NO_PASSWORD_NO_SOCIAL]: 'CreatePassword',
} as const;

export const stepsAfterCode = ['RegisterScreen', ...Object.values(screens)] as const;

/** The step to which the answer to a code leads. Without one its token signs in, if it has any. */
export function stepAfterCode({ showRegistration, loginOptions }: LoginAnswer['body']) {
  if (showRegistration) return 'RegisterScreen';
  return loginOptions?.screenType && screens[loginOptions.screenType];
}
