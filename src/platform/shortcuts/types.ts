/** An entry of the menu that a long press on the application's icon opens. */
export interface Shortcut {
  id: string;
  title: string;
  icon: string;
  /** What it opens, as `incomingLinks` then tells. */
  link: string;
}

export interface Shortcuts {
  isSupported: () => Promise<boolean>;
  /** Adds what is missing; the menu then has exactly these. */
  set: (shortcuts: Shortcut[]) => Promise<void>;
}
