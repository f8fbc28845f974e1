import type { ScreenEntry } from '@/base/navigation/createStack';

declare module '@/base/navigation/routes' {
  interface Routes {
    MyDoctor: undefined;
  }
}

export const listRoutes: readonly ScreenEntry[] = [
  { name: 'MyDoctor', screen: async () => (await import('./screens/MyLists')).MyLists },
];
