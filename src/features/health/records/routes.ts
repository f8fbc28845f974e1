import type { ScreenEntry } from '@/base/navigation/createStack';
import type { RecordsParams, ReportParams } from './params';

declare module '@/base/navigation/routes' {
  interface Routes {
    /** In the tabs of the home and of the account: a link opens it in the one in use. */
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
