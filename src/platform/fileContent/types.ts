export interface ChosenFile {
  /** The path of the file on the phone, or its URL in a browser. */
  uri: string;
  name: string;
  /** The MIME type. */
  type: string;
}

/** Reads files that the user has selected. */
export interface FileContent {
  /** Fails if the file no longer exists or may not be read. */
  readBase64: (uri: string) => Promise<string>;
  /** Prepares a file for `FormData`. Requests don't accept a plain object with the file's path. */
  forForm: (file: ChosenFile) => Promise<Blob>;
}
