export interface IncomingLinks {
  /** The link that the application was opened with; "" when it was opened by itself. */
  launch: () => Promise<string>;
  /** Links that are opened while the application runs. */
  watch: (listener: (link: string) => void) => () => void;
}
