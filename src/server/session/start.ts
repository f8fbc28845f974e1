import { onSessionEnd } from '@/base/helpers/sessionBound';
import { closeHostedPage } from '@/platform/payments/hostedPage';
import { onSessionExpired } from '@/server/network/sessionExpiry';
import { setContinueLogoutUser } from './forcedLogout';

/** Called once at the start: an expired session knows from here how it ends, and what stands open in front of it. */
export function startSession() {
  onSessionExpired(setContinueLogoutUser);
  onSessionEnd(closeHostedPage);
}
