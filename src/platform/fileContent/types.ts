export interface ChosenFile {
  /** Its place on the phone, or its address in a browser. */
  uri: string;
  name: string;
  /** Its MIME type. */
  type: string;
}

/** What stands in a file that somebody has chosen. */
export interface FileContent {
  /** Fails when the file is gone or may not be read. */
  readBase64: (uri: string) => Promise<string>;
  /** The file as a form takes it. Requests refuse a mere record of where it lies. */
  forForm: (file: ChosenFile) => Promise<Blob>;
}
