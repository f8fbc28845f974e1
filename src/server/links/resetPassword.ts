import { store } from '@/base/store/handle';
import { deeplinkNavigationTypeFunction } from './navigator';
import type { Redirection } from './opener';

/** From an e-mail. Whoever is signed in has a password and changes it in the settings. */
export const navigateResetPassword: Redirection = ({ tokenId, email_id }) => {
  if (store.getState().userReducer.loggedInUser.userId) return;
  deeplinkNavigationTypeFunction('LoginSSO', {
    screen: 'CreateNewPassword',
    params: { tokenId, screenType: 'ResetPassword', email: email_id, initiation_source: 'email_link' },
  });
};
