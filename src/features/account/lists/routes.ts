import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';

declare module '@/base/navigation/routes' {
  interface Routes {
    /** Opened by a link of the home, it leads back there. */
    MyDoctor: (ScreenViewParams & { isFromQuickLink?: boolean; referrer_page?: string }) | undefined;
  }
}

export const listRoutes: readonly ScreenEntry[] = [
  { name: 'MyDoctor', screen: async () => (await import('./screens/MyLists')).MyLists },
];
