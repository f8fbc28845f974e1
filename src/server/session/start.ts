import { onSessionEnd } from '@/base/helpers/sessionBound';
import { closeHostedPage } from '@/platform/payments/hostedPage';
import { onSessionExpired } from '@/server/network/sessionExpiry';
import { setContinueLogoutUser } from './forcedLogout';

/**
 * Called once at the start. An expired session then signs the user out, and the end of a session closes the payment
 * page.
 */
export function startSession() {
  onSessionExpired(setContinueLogoutUser);
  onSessionEnd(closeHostedPage);
}
