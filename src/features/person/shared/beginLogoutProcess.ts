import { SENTRY_LOG } from '@/base/constants/crashReports';
import { resetToHome } from '@/base/navigation/home';
import { UserManager } from '@/base/store/singletons/userManager';
import { restartApplication } from '@/platform/restart';
import { logoutProcess } from '@/server/session/logout';

const RESTART_DELAY_MS = 1000;

/** Opens the home as a guest. A test build whose environment was changed restarts instead. */
function openHomeAsGuest() {
  const manager = UserManager.getInstance();
  if (!manager.getRNRestart()) return resetToHome();
  manager.setRNRestart(false);
  setTimeout(() => restartApplication().catch(resetToHome), RESTART_DELAY_MS);
}

/** The logout from a menu. */
export const beginLogoutProcess = () =>
  logoutProcess({
    sentryLogName: SENTRY_LOG.CLEAR_TOKEN_MOREMENU,
    guestTokenSuccessCallback: openHomeAsGuest,
    guestTokenFailureCallback: openHomeAsGuest,
  });
