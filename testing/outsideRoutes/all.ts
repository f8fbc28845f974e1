import { care } from './care';
import { person } from './person';
import type { OutsideRouteCase } from './routeCase';
import { shop } from './shop';
import { visits } from './visits';

/** The tables of cases, with the names under which the test reports them. */
export const allRouteCases: Readonly<Record<string, readonly OutsideRouteCase[]>> = {
  visits,
  person,
  shop,
  care,
};
