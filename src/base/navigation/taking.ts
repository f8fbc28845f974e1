import { crashReports } from '@/platform/crashReports';
import type { RouteName, Routes } from './routes';

interface Takes<Name extends RouteName> {
  /** Makes our parameters of those that it may be given. Gives back ours as they are: the same record. */
  takes?: (given: never) => Routes[Name];
  /** The route of the same stack that opens in its place, where these parameters are about something else. */
  instead?: (given: never) => RouteName | undefined;
}
export type ParamAdapters = { [Name in RouteName]?: Takes<Name> };

let taking: ParamAdapters = {};

/** The first screen does without it: pages outside this repository open ours later. */
export const registerParamAdapters = (routes: ParamAdapters) => void (taking = routes);

interface Route {
  name: string;
  params?: object;
}

/** A route with our parameters alone, whoever opens it. */
export function adaptParams<Opened extends Route>(route: Opened): Opened {
  const known = taking as Record<string, Takes<RouteName> | undefined>;
  const given = route.params ?? {};
  try {
    const name = known[route.name]?.instead?.(given as never) ?? route.name;
    const params = known[name]?.takes?.(given as never) ?? given;
    return name === route.name && params === given ? route : { ...route, name, params };
  } catch (error) {
    // Whoever opens it isn't to fail for that. The page says by itself that it can't be shown.
    crashReports.error(error);
    return route;
  }
}
