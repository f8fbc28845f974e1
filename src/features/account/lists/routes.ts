import type { ScreenEntry } from '@/base/navigation/createStack';

declare module '@/base/navigation/routes' {
  interface Routes {
    /** Opened by a link of the home, it leads back there. */
    MyDoctor: { isFromQuickLink?: boolean } | undefined;
  }
}

export const listRoutes: readonly ScreenEntry[] = [
  { name: 'MyDoctor', screen: async () => (await import('./screens/MyLists')).MyLists },
];
