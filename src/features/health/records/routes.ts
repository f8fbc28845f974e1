import type { ScreenEntry } from '@/base/navigation/createStack';
import type { RecordsParams, ReportParams } from './params';

declare module '@/base/navigation/routes' {
  interface Routes {
    /** Part of the home tab and of the account tab. A link opens the page in the current tab. */
    MyRecords: RecordsParams | undefined;
    ReportsView: ReportParams;
  }
}

export const recordsPage: ScreenEntry = {
  name: 'MyRecords',
  screen: async () => (await import('./screens/MyRecords')).MyRecords,
};

export const reportScreens: readonly ScreenEntry[] = [
  { name: 'ReportsView', screen: async () => (await import('./screens/ReportsView')).ReportsView },
];
