/** An entry of the menu that opens with a long press on the app's icon. */
export interface Shortcut {
  id: string;
  title: string;
  icon: string;
  /** The link that the entry opens. `incomingLinks` reports it. */
  link: string;
}

export interface Shortcuts {
  isSupported: () => Promise<boolean>;
  /** Replaces the entries of the menu. */
  set: (shortcuts: Shortcut[]) => Promise<void>;
}
