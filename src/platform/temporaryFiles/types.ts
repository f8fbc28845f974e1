/** Copies of files that the user has photographed, selected or opened: identity cards, prescriptions, results. */
export interface TemporaryFiles {
  /** Downloads a document to the phone and returns its path. */
  fetch: (address: string) => Promise<string>;
  /** Deletes copies that are no longer needed. Other files are ignored. */
  drop: (...paths: (string | undefined)[]) => void;
  /** Deletes all copies. This happens at the end of a session. */
  clear: () => void;
}
