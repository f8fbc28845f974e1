export interface Colours {
  bar: string;
  controls: string;
}

/** A web page on which somebody signs in, over the application. */
export interface SignInPage {
  /** Fails where no such page can be shown. */
  check: () => Promise<unknown>;
  /**
   * Opens it. When it goes to an address that begins with `end`, it closes and the address is the answer; there is none
   * when the person closes it.
   */
  open: (address: string, end: string, colours?: Colours) => Promise<string | undefined>;
}
