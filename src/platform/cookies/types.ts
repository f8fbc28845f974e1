export interface Cookie {
  name: string;
  value: string;
  /** Scripts of the page don't see it. */
  httpOnly: boolean;
}

/** The cookies of the pages that stand inside the application. */
export interface Cookies {
  /** Only this host gets them, and only until they are cleared. */
  set: (address: string, cookies: readonly Cookie[]) => Promise<void>;
  clear: () => Promise<void>;
}
