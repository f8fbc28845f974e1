import { onSessionExpired } from '@/server/network/sessionExpiry';
import { setContinueLogoutUser } from './forcedLogout';

/** Called once at the start: an expired session knows from here how it ends. */
export const startSession = () => onSessionExpired(setContinueLogoutUser);
