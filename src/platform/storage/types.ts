/** Stores texts on the device by key. */
export interface TextStorage {
  get: (key: string) => Promise<string | null>;
  set: (key: string, text: string) => Promise<void>;
  remove: (key: string) => Promise<void>;
}

/** A synchronous storage for texts that change often. */
export interface TextFile {
  keys: () => string[];
  get: (key: string) => string | undefined;
  /** Throws if the device is full. */
  set: (key: string, text: string) => void;
  remove: (key: string) => void;
  /** Stores a text for which there is no room until the window is closed. Only browsers support this. */
  hold?: (key: string, text: string) => void;
  /** Calls the listener with each key that another window of the browser has changed or removed. */
  watch?: (listener: (key: string) => void) => void;
}
