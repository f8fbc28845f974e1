export interface BackButton {
  /** The newest handler is asked first. One that returns true has dealt with the press. */
  on: (handler: () => boolean) => () => void;
  /** Leaves the application. */
  exit: () => void;
}
