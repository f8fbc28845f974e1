import { resetToHome } from '@/base/navigation/home';
import { logoutProcess } from '@/server/session/logout';
import { UserManager } from '@/base/store/singletons/userManager';
import { SENTRY_LOG } from '@/base/constants/crashReports';
import { restartApplication } from '@/platform/restart';

const PAUSE_MS = 1000;

/** A test build that has changed its environment starts anew; everybody else goes on as a guest. */
function goOnAsGuest() {
  const manager = UserManager.getInstance();
  if (!manager.getRNRestart()) return resetToHome();
  manager.setRNRestart(false);
  setTimeout(() => restartApplication().catch(resetToHome), PAUSE_MS);
}

/** The logout that somebody asks for in a menu. */
export const beginLogoutProcess = () =>
  logoutProcess({
    sentryLogName: SENTRY_LOG.CLEAR_TOKEN_MOREMENU,
    guestTokenSuccessCallback: goOnAsGuest,
    guestTokenFailureCallback: goOnAsGuest,
  });
