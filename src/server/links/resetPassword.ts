import { store } from '@/base/store/store';
import { deeplinkNavigationTypeFunction } from './navigator';
import type { Redirection } from './opener';

/**
 * Opens the form for a new password, from an e-mail. Signed-in users can change their password in the settings instead.
 */
export const navigateResetPassword: Redirection = ({ tokenId, email_id }) => {
  if (store.getState().userReducer.loggedInUser.userId) return;
  deeplinkNavigationTypeFunction('LoginSSO', {
    screen: 'CreateNewPassword',
    params: { tokenId, screenType: 'ResetPassword', email: email_id, initiation_source: 'email_link' },
  });
};
