import { landingPageRoute } from '@/App/container/htmlLandingPage/routes';
import { testBuildRoutes } from '@/App/container/testBuild/routes';
import type { TabEntry } from '@/App/container/root/TabBar';
import type { ScreenEntry } from '@/App/navigation/createStack';
import { isProductionBuild } from '@/App/network/environment';
import { Splash } from '@/App/splash/Splash';

declare module '@/App/navigation/routes' {
  interface Routes {
    Splash: undefined;
    TabBar: { screen?: string; params?: object } | undefined;
  }
}

/** The tabs in the order in which they stand. A feature that has one adds its line. */
const tabs: readonly TabEntry[] = [];

/** All routes of the root navigation, the first screen first. A feature adds the screens of its `routes.ts`. */
export const screens: readonly ScreenEntry[] = [
  { name: 'Splash', component: Splash },
  { name: 'TabBar', screen: async () => (await import('@/App/container/root/TabBar')).createTabBar(tabs) },
  landingPageRoute,
  ...(isProductionBuild() ? [] : testBuildRoutes),
];
