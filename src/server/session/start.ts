import { onSessionEnd } from '@/base/helpers/sessionBound';
import { closeHostedPage } from '@/platform/payments/hostedPage';
import { onSessionExpired } from '@/server/network/sessionExpiry';
import { setContinueLogoutUser } from './forcedLogout';

/** Called once at the start. Registers what ends an expired session, and closes an open payment page with it. */
export function startSession() {
  onSessionExpired(setContinueLogoutUser);
  onSessionEnd(closeHostedPage);
}
