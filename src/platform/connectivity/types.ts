export interface Connectivity {
  /** Undefined until the device knows. */
  isConnected: () => boolean | undefined;
  /** Calls the listener for each report, even if nothing has changed. The first report comes immediately or soon. */
  watch: (listener: () => void) => () => void;
  /** Makes the device check its connection again. */
  check: () => void;
}
