import { restartApplication } from '@/platform/restart';
import type { AppUpdateRecord } from './versions';

/** Loads the new version from the web server. */
export const openNewVersion = (_update: AppUpdateRecord) => void restartApplication();
