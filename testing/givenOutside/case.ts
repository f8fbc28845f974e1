import type { RouteName } from '@/base/navigation/routes';
import type { createGateway } from '../../gateway/gateway';

export type Gateway = ReturnType<typeof createGateway>;

/** A route that a page outside this repository opens, with the parameters that it gives there. */
export interface GivenOutside {
  route: RouteName;
  /** Tells it from another case of the same route. */
  about?: string;
  /** The phone number of a patient in the Emirates who opens it. Nobody else signs in first. */
  by?: string;
  /** Once the patient is signed in. */
  given: (gateway: Gateway) => object | Promise<object>;
  /** What they see then: each of these texts. */
  seen: string | RegExp | readonly (string | RegExp)[];
  /** What they do there, and what has to follow. */
  next?: (gateway: Gateway) => Promise<unknown>;
}
