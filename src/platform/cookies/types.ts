export interface Cookie {
  name: string;
  value: string;
  /** Hides the cookie from scripts on the page. */
  httpOnly: boolean;
}

/** The cookies of web pages inside the app. */
export interface Cookies {
  /**
   * Sets cookies for this host, until they are cleared. Resolves after the cookies of the previous page are removed.
   */
  set: (address: string, cookies: readonly Cookie[]) => Promise<void>;
  clear: () => Promise<void>;
  /** Clears the cookies and all other data that web pages have stored. */
  clearWebsiteData: () => Promise<void>;
}
