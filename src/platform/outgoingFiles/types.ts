/** A file that its person takes out of the application: to keep it, print it or send it on. */
export interface OutgoingFile {
  /** With its ending. */
  name: string;
  /** Its MIME type. */
  type: string;
  /** Its address, its place on the phone, from which it is taken away, or its content in Base64. */
  from: { address: string } | { place: string } | { data: string };
}

/** `asked`: its person has said where it goes, or has thought better of it. */
export type Saved = 'saved' | 'asked' | 'notAllowed';

export interface OutgoingFiles {
  /**
   * Keeps a file among the phone's downloads, and opens it there if it is to be read now. An iPhone has no such folder,
   * and Android brings only what has an address there: then its person is asked where it goes.
   */
  save: (file: OutgoingFile, isOpened?: boolean) => Promise<Saved>;
  /** Offers it to other applications. It may fail when somebody thinks better of it. */
  offer: (file: OutgoingFile, message?: string) => Promise<void>;
}
