export interface Connectivity {
  /** Nothing while the device doesn't know. */
  isConnected: () => boolean | undefined;
  /** Tells each report of the device, also when it repeats the one before. */
  watch: (listener: () => void) => () => void;
  /** Has the device look again. */
  check: () => void;
}
