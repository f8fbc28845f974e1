import { settings } from '../settings';
import type { CrashReports } from './types';

/** A browser loads the service beside the application, and only where reports have an address to go to. */
const service = settings.crashReportsAddress ? import('./service') : undefined;
const later = (report: (service: CrashReports) => void) =>
  void service?.then(loaded => report(loaded.service));

export const crashReports: CrashReports = {
  start: release => later(to => to.start(release)),
  message: (text, extra) => later(to => to.message(text, extra)),
  error: (error, extra) => later(to => to.error(error, extra)),
  watchNavigation: container => later(to => to.watchNavigation(container)),
  wrap: root => root,
};
