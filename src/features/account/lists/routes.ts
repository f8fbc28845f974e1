import type { ScreenEntry } from '@/base/navigation/createStack';
import type { ScreenViewParams } from '@/base/navigation/routes';

declare module '@/base/navigation/routes' {
  interface Routes {
    /** `isFromQuickLink` means that a link on the home page has opened the screen, so "Back" leads there. */
    MyDoctor: (ScreenViewParams & { isFromQuickLink?: boolean; referrer_page?: string }) | undefined;
  }
}

export const listRoutes: readonly ScreenEntry[] = [
  { name: 'MyDoctor', screen: async () => (await import('./screens/MyLists')).MyLists },
];
