export interface Connectivity {
  /** Undefined until the device knows. */
  isConnected: () => boolean | undefined;
  /** Calls the listener for each report, even if nothing has changed. The first call happens at once or soon. */
  watch: (listener: () => void) => () => void;
  /** Makes the device check its connection again. */
  check: () => void;
}
