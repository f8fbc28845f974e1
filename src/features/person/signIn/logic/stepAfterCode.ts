import type { LoginAnswer } from '@/server/network/authService';
import { screenTypes } from '@/server/network/endpoints/loginService';

/** The steps that the login service can ask for after the code. */
export const AUTH_SCREEN_TYPE = screenTypes;

const screens = {
  [AUTH_SCREEN_TYPE.PASSWORD_ONLY]: 'LoginEmailWithPassword',
  [AUTH_SCREEN_TYPE.SOCIAL_ONLY]: 'LastSocialLogin',
  [AUTH_SCREEN_TYPE.NO_PASSWORD_NO_SOCIAL]: 'CreatePassword',
} as const;

export const stepsAfterCode = ['RegisterScreen', ...Object.values(screens)] as const;

/**
 * Returns the step that the login service's answer requires after the code. Without such a step, the token in the
 * answer signs the user in.
 */
export function stepAfterCode({ showRegistration, loginOptions }: LoginAnswer['body']) {
  if (showRegistration) return 'RegisterScreen';
  return loginOptions?.screenType && screens[loginOptions.screenType];
}
