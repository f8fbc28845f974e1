/** A command creator bound to the store. */
export type Command = (options: any) => unknown;
type Sender = (command: Command, options: Record<string, unknown>) => Promise<any>;

let sender: Sender = () => {
  throw new Error('No request can be sent before the request wrapper is set.');
};

/** The request wrapper stands on a higher floor and sets itself here. */
export const setCommandSender = (wrapper: Sender) => void (sender = wrapper);

/** Sends a command of a feature and promises its answer. */
export const sendCommand: Sender = (command, options) => sender(command, options);
