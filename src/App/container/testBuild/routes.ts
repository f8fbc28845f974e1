import { lazy } from 'react';
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';

declare module '@/App/navigation/routes' {
  interface Routes {
    EnvSwitcherSheet: undefined;
    NetworkLoggerDetails: undefined;
  }
}

const overOthers: NativeStackNavigationOptions = { presentation: 'transparentModal', animation: 'none' };

/** Root routes for testers. The navigation knows them in test builds only. */
export const testBuildRoutes = [
  {
    name: 'EnvSwitcherSheet',
    component: lazy(async () => ({ default: (await import('./EnvSwitcherSheet')).EnvSwitcherSheet })),
    options: overOthers,
  },
  {
    name: 'NetworkLoggerDetails',
    component: lazy(async () => ({ default: (await import('./NetworkLoggerDetails')).NetworkLoggerDetails })),
  },
] as const;
