export interface Connectivity {
  /** Undefined while the device doesn't know. */
  isConnected: () => boolean | undefined;
  /** Calls the listener for each report, also when it repeats the one before. The first comes at once or soon. */
  watch: (listener: () => void) => () => void;
  /** Has the device look again. */
  check: () => void;
}
