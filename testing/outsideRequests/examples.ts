import { getSlotsOfSignal } from '@/base/store/declarations';
import { parseSignalName, type RequestState } from '@/base/store/signals';
import { store } from '@/base/store/store';
import type { Requests } from '@/server/network/defineRequests';
import type { CommandCreator, RequestRows } from '@/server/network/requestRow';
import { velmoBaseInterceptorForAPI } from '@/server/network/sendRequest';

/** An example of a request that only pages outside this repository send. */
export interface RequestExample {
  name: string;
  /**
   * Sends the request by its name, with fields that such a page may pass. `onSent` is called while the request runs.
   */
  send(onSent: () => void): Promise<unknown>;
  /** The slots that the request fills. */
  slots(): RequestState[];
}

type CommandOf<R extends RequestRows, Name extends keyof R> = Parameters<Requests<R>['commands'][Name]>[0];
/** A command, or a function that first creates the order or cart for it. */
type ExampleCommands<R extends RequestRows> = {
  [Name in keyof R]?: CommandOf<R, Name> | (() => Promise<CommandOf<R, Name>>);
};

/** Creates examples for the requests of a feature. */
export const createExamples = <R extends RequestRows>(
  table: Requests<R>,
  commands: ExampleCommands<R>,
): RequestExample[] =>
  Object.entries(commands).map(([name, command]) => ({
    name,
    async send(onSent) {
      const resolvedCommand = typeof command === 'function' ? await command() : command;
      const creator = table.commands[name] as CommandCreator;
      const answer = velmoBaseInterceptorForAPI(
        commandFields => store.dispatch(creator(commandFields)),
        resolvedCommand,
      );
      onSent();
      return answer;
    },
    slots: () =>
      getSlotsOfSignal(parseSignalName(table.signals[name]!.SUCCESS)!).map(({ path: [key, slot] }) => {
        const slots: Record<string, unknown> = { ...store.getState() }[key as 'epharmacy'];
        return slots[slot!] as RequestState;
      }),
  }));
