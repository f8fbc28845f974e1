import { getAllowedArguments } from './mayLeave';

/** One call of an operation of an analytics service. */
export interface RecordedCall {
  service: string;
  operation: string;
  /** The arguments: usually the name of an event and a record of its fields. */
  args: unknown[];
}

const LIMIT = 1000;
const calls: RecordedCall[] = [];

/**
 * The calls that the services have received so far, the oldest first. In release builds this is always empty.
 * @internal For tests.
 */
export const recordedEvents = (service?: string) =>
  service ? calls.filter(call => call.service === service) : [...calls];

/** @internal */
export const forgetRecordedEvents = () => void (calls.length = 0);

/**
 * Creates an analytics service from the operations of its SDK. The SDK only gets the data that `mayLeave.ts` allows.
 * In development and in tests, each call is also recorded with all its arguments.
 */
export function createAnalyticsService<Operations extends object>(
  service: string,
  operations: Operations,
): Operations {
  return Object.fromEntries(
    Object.entries(operations).map(([operation, run]) => [
      operation,
      (...args: unknown[]) => {
        if (__DEV__) calls.push({ service, operation, args });
        if (calls.length > LIMIT) calls.shift();
        const sent = getAllowedArguments(service, operation, args);
        return sent ? run(...sent) : Promise.resolve();
      },
    ]),
  ) as Operations;
}
