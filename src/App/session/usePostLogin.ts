import { completeLogin, type HandOver } from './completeLogin';

/**
 * The end of every way of signing in. `diallingCode` is that of the login screen, for the event that reports the
 * sign-in; `option` says how somebody signed in.
 */
export const usePostLogin = (diallingCode?: string) => ({
  onLogin: (handOver: HandOver, option?: string) => completeLogin(handOver, option, diallingCode),
});
