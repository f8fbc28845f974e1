/** Copies on the phone of what a person has photographed, chosen or opened: identity cards, prescriptions, results. */
export interface TemporaryFiles {
  /** Brings a document from the web to the phone, and gives its place there. Its name shows where it is shared. */
  fetch: (address: string, name?: string) => Promise<string>;
  /** Their use has ended. What isn't a copy of ours stays. */
  drop: (...places: (string | undefined)[]) => void;
  /** The end of a session. */
  clear: () => void;
}
