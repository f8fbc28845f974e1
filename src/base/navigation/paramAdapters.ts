import { crashReports } from '@/platform/crashReports';
import type { RouteName, Routes } from './routes';

interface ParamAdapter<Name extends RouteName> {
  /**
   * Converts parameters of pages outside this repository to this app's own. Own parameters are returned as the same
   * object.
   */
  convertParams?: (params: never) => Routes[Name];
  /** Another route of the same stack that opens instead, if the parameters belong to that route. */
  getOtherRoute?: (params: never) => RouteName | undefined;
}
export type ParamAdapters = { [Name in RouteName]?: ParamAdapter<Name> };

let adapters: ParamAdapters = {};

/** Called after the first screen has opened: pages outside this repository open screens only later. */
export const registerParamAdapters = (routes: ParamAdapters) => void (adapters = routes);

interface Route {
  name: string;
  params?: object;
}

/** Returns the route with this app's own parameters, whichever page opens it. */
export function adaptParams<SomeRoute extends Route>(route: SomeRoute): SomeRoute {
  const adaptersByRoute = adapters as Record<string, ParamAdapter<RouteName> | undefined>;
  const originalParams = route.params ?? {};
  try {
    const name = adaptersByRoute[route.name]?.getOtherRoute?.(originalParams as never) ?? route.name;
    const params = adaptersByRoute[name]?.convertParams?.(originalParams as never) ?? originalParams;
    return name === route.name && params === originalParams ? route : { ...route, name, params };
  } catch (error) {
    // The caller must not fail because of wrong parameters. The screen itself shows that it can't be displayed.
    crashReports.error(error);
    return route;
  }
}
