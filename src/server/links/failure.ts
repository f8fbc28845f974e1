import { SENTRY_LOG } from '@/base/constants/crashReports';
import { UserManager } from '@/base/store/singletons/userManager';
import { crashReports } from '@/platform/crashReports';
import { withoutQuery } from './routeString';

/**
 * Reports a link that couldn't open. Its parameters can contain tokens or addresses, so the report only has their
 * names.
 */
export function reportFailure(target: string, params: object | undefined, error: unknown) {
  const link = withoutQuery(UserManager.getInstance().getLastProcessedDeeplink() ?? '');
  const names = Object.keys(params ?? {}).join(' ');
  const kind = error instanceof Error ? error.name : typeof error;
  crashReports.message(`${SENTRY_LOG.DL_NAV_FAILURE}: ${[target, link, names, kind].join(', ')}`);
}
