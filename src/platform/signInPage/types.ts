export interface Colours {
  bar: string;
  controls: string;
}

/** A web page above the app, on which the user signs in. */
export interface SignInPage {
  /** Fails if the device can't show such a page. */
  check: () => Promise<unknown>;
  /**
   * Opens the page. When the page leads to a URL that begins with `end`, it closes, and the promise resolves to this
   * URL. If the user closes the page, it resolves to undefined.
   */
  open: (address: string, end: string, colours?: Colours) => Promise<string | undefined>;
}
