export interface IncomingLinks {
  /** The link that has started the app; "" if the user has started it without one. */
  launch: () => Promise<string>;
  /** Adds a listener for links that the user opens while the app runs. */
  watch: (listener: (link: string) => void) => () => void;
}
