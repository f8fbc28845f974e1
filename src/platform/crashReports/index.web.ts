import { settings } from '../settings';
import type { CrashReports } from './types';

/** A browser loads the service in the background, and only if the build's settings contain an address for reports. */
const service = settings.crashReportsAddress ? import('./service') : undefined;
const whenLoaded = (report: (service: CrashReports) => void) =>
  void service?.then(loaded => report(loaded.service));

export const crashReports: CrashReports = {
  start: release => whenLoaded(loadedService => loadedService.start(release)),
  message: (text, extra) => whenLoaded(loadedService => loadedService.message(text, extra)),
  error: (error, extra) => whenLoaded(loadedService => loadedService.error(error, extra)),
  watchNavigation: container => whenLoaded(loadedService => loadedService.watchNavigation(container)),
  wrap: root => root,
};
