export interface BackButton {
  /** Adds a handler. The newest handler runs first, and older ones only run if it returns false. */
  on: (handler: () => boolean) => () => void;
  /** Closes the app. */
  exit: () => void;
}
