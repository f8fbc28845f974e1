import { slotsFilledBy } from '@/base/store/declarations';
import { store } from '@/base/store/handle';
import { signalIn, type RequestState } from '@/base/store/signals';
import type { Creator, Rows } from '@/server/network/requestRow';
import type { Requests } from '@/server/network/defineRequests';
import { velmoBaseInterceptorForAPI } from '@/server/network/wrapper';

/** A request that no screen here sends, but pages outside this repository do. */
export interface Example {
  name: string;
  /** Sends it by its name, with what such a page may hand over. `onSent` is called while it runs. */
  send(onSent: () => void): Promise<unknown>;
  /** The slots that it fills. */
  slots(): RequestState[];
}

type Command<R extends Rows, Name extends keyof R> = Parameters<Requests<R>['commands'][Name]>[0];
/** A function first makes what the command is about. */
type Sent<R extends Rows> = { [Name in keyof R]?: Command<R, Name> | (() => Promise<Command<R, Name>>) };

/** Examples for the requests of a table. */
export const examplesOf = <R extends Rows>(table: Requests<R>, sent: Sent<R>): Example[] =>
  Object.entries(sent).map(([name, command]) => ({
    name,
    async send(onSent) {
      const sent = typeof command === 'function' ? await command() : command;
      const creator = table.commands[name] as Creator;
      const answer = velmoBaseInterceptorForAPI(given => store.dispatch(creator(given)), sent);
      onSent();
      return answer;
    },
    slots: () =>
      slotsFilledBy(signalIn(table.signals[name]!.SUCCESS)!).map(({ path: [key, slot] }) => {
        const slots: Record<string, unknown> = { ...store.getState() }[key as 'epharmacy'];
        return slots[slot!] as RequestState;
      }),
  }));
