/** Texts by key, kept on the device. */
export interface TextStorage {
  get: (key: string) => Promise<string | null>;
  set: (key: string, text: string) => Promise<void>;
  remove: (key: string) => Promise<void>;
}

/** A synchronous store of texts for what is written often. */
export interface TextFile {
  keys: () => string[];
  get: (key: string) => string | undefined;
  /** Throws when the device has no room left. */
  set: (key: string, text: string) => void;
  remove: (key: string) => void;
  /** Keeps what has found no room until the window is closed. A phone has no such place. */
  hold?: (key: string, text: string) => void;
  /** Where several windows share it: tells of each key that another one has written or removed. */
  watch?: (listener: (key: string) => void) => void;
}
