export interface Cookie {
  name: string;
  value: string;
  /** Scripts of the page don't see it. */
  httpOnly: boolean;
}

/** The cookies of the pages that stand inside the application. */
export interface Cookies {
  /** Only this host gets them, and only until they are cleared. Settles when those of the last page have gone. */
  set: (address: string, cookies: readonly Cookie[]) => Promise<void>;
  clear: () => Promise<void>;
  /** Clears them and all else that pages have stored. */
  clearPages: () => Promise<void>;
}
