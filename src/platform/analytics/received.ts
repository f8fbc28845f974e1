import { settings } from '@/platform/settings';

/** One call of an operation of an analytics service. */
export interface ReceivedCall {
  service: string;
  operation: string;
  /** What it was called with: mostly a name and a record of fields. */
  given: unknown[];
}

// A build for trying and testing in the browser is a production build too, so it asks for the list by a setting.
const keepsCalls = __DEV__ || settings.recordEvents === 'true';
const LIMIT = 1000;
const calls: ReceivedCall[] = [];

/** What the services have received so far, oldest first. Always empty in the shipped application. */
export const recordedEvents = (service?: string) =>
  service ? calls.filter(call => call.service === service) : [...calls];

export const forgetRecordedEvents = () => void (calls.length = 0);

/** The operations of a service, with a note taken of each call in builds for development and tests. */
export function received<Operations extends object>(service: string, operations: Operations): Operations {
  if (!keepsCalls) return operations;
  return Object.fromEntries(
    Object.entries(operations).map(([operation, run]) => [
      operation,
      (...given: unknown[]) => {
        calls.push({ service, operation, given });
        if (calls.length > LIMIT) calls.shift();
        return run(...given);
      },
    ]),
  ) as Operations;
}

if (keepsCalls) Object.assign(globalThis, { __events: calls });
