/** Copies on the phone of what a person has photographed, chosen or opened: identity cards, prescriptions, results. */
export interface TemporaryFiles {
  /** Brings a document from the web to the phone, and gives its place there. */
  fetch: (address: string) => Promise<string>;
  /** Deletes copies that aren't used any more. Files that aren't copies of ours stay. */
  drop: (...places: (string | undefined)[]) => void;
  /** Deletes all copies, at the end of a session. */
  clear: () => void;
}
