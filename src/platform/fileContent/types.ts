/** What stands in a file that somebody has chosen. */
export interface FileContent {
  /** Fails when the file is gone or may not be read. */
  readBase64: (uri: string) => Promise<string>;
}
