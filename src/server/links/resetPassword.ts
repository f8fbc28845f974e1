import { store } from '@/base/store/store';
import { deeplinkNavigationTypeFunction } from './navigator';
import { asText, type Redirection } from './opener';

/**
 * Opens the form for a new password, from an e-mail. Signed-in users can change their password in the settings instead.
 */
export const navigateResetPassword: Redirection = ({ tokenId, email_id }) => {
  if (store.getState().userReducer.loggedInUser.userId) return;
  // A "+" that the link doesn't encode is read as a space.
  const email = asText(email_id)?.replaceAll(' ', '+');
  deeplinkNavigationTypeFunction('LoginSSO', {
    screen: 'CreateNewPassword',
    params: { tokenId, screenType: 'ResetPassword', email, initiation_source: 'email_link' },
  });
};
