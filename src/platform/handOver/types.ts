/** A file that its person takes out of the application: to save it, print it or send it on. */
export interface OwnFile {
  /** With its ending. */
  name: string;
  /** Its MIME type. */
  type: string;
  /** The content in Base64. */
  data: string;
}

/** Settles when somebody has said where it goes, or has thought better of it. */
export type HandOver = (file: OwnFile) => Promise<void>;
