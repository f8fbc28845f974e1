import { onSessionExpired } from '@/App/network/wrapper';
import { setContinueLogoutUser } from './forcedLogout';

/** Called once at the start: an expired session knows from here how it ends. */
export const startSession = () => onSessionExpired(setContinueLogoutUser);
