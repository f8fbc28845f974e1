import { service } from './service';
import type { CrashReports } from './types';

export const crashReports: CrashReports = service;
