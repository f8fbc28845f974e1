export interface Connectivity {
  /** Nothing while the device doesn't know. */
  isConnected: () => boolean | undefined;
  /** Tells of each report, also when it repeats the one before. The first comes at once or soon. */
  watch: (listener: () => void) => () => void;
  /** Has the device look again. */
  check: () => void;
}
