import { whatLeaves } from './mayLeave';

/** One call of an operation of an analytics service. */
export interface ReceivedCall {
  service: string;
  operation: string;
  /** What it was called with: mostly a name and a record of fields. */
  given: unknown[];
}

const LIMIT = 1000;
const calls: ReceivedCall[] = [];

/**
 * What the services have received so far, oldest first. Always empty in a build.
 * @internal Tests look here.
 */
export const recordedEvents = (service?: string) =>
  service ? calls.filter(call => call.service === service) : [...calls];

/** @internal */
export const forgetRecordedEvents = () => void (calls.length = 0);

/**
 * The operations of a service. Each gets what may go there (`mayLeave.ts`), and in development and tests a note is
 * taken of the whole call.
 */
export function received<Operations extends object>(service: string, operations: Operations): Operations {
  return Object.fromEntries(
    Object.entries(operations).map(([operation, run]) => [
      operation,
      (...given: unknown[]) => {
        if (__DEV__) calls.push({ service, operation, given });
        if (calls.length > LIMIT) calls.shift();
        const sent = whatLeaves(service, operation, given);
        return sent ? run(...sent) : Promise.resolve();
      },
    ]),
  ) as Operations;
}
