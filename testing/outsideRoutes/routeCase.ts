import type { RouteName } from '@/base/navigation/routes';
import type { createGateway } from '../../gateway/gateway';

export type Gateway = ReturnType<typeof createGateway>;

/** A route that a page outside this repository opens, with the parameters that this page passes. */
export interface OutsideRouteCase {
  route: RouteName;
  /** Distinguishes several cases of the same route. */
  description?: string;
  /** The phone number of the patient who is signed in. By default it is the test's usual patient in the Emirates. */
  patientPhone?: string;
  /** Called once the patient is signed in. */
  getParams: (gateway: Gateway) => object | Promise<object>;
  /** All of these texts are visible on the screen. */
  expectedTexts: string | RegExp | readonly (string | RegExp)[];
  /** The next steps of the patient on this screen, with their expected results. */
  continueTest?: (gateway: Gateway) => Promise<unknown>;
}
