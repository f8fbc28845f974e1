import { landingPageRoute } from '@/App/container/htmlLandingPage/routes';
import { testBuildRoutes } from '@/App/container/testBuild/routes';
import type { ScreenEntry } from '@/App/navigation/createStack';
import { isProductionBuild } from '@/App/network/environment';
import { Splash } from '@/App/splash/Splash';
import { firstScreens } from '@/Home/routes';
import { loginRoutes } from '@/Velmocore/Login/routes';

declare module '@/App/navigation/routes' {
  interface Routes {
    Splash: undefined;
    TabBar: { screen?: string; params?: object } | undefined;
  }
}

/** All routes of the root navigation, the first screen first. A feature adds the screens of its `routes.ts`. */
export const screens: readonly ScreenEntry[] = [
  { name: 'Splash', component: Splash },
  { name: 'TabBar', screen: async () => (await import('./tabs')).TabBar },
  ...firstScreens,
  ...loginRoutes,
  landingPageRoute,
  ...(isProductionBuild() ? [] : testBuildRoutes),
];
