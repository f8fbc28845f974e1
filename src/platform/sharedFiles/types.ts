export interface SharedFile {
  /** Its place on the phone, from which sharing takes it away, or its address. */
  uri: string;
  name: string;
  /** Its MIME type. */
  type: string;
}

/** Files that somebody takes out of the application. */
export interface SharedFiles {
  /** Into the folder of downloads. False when the person was asked for a place instead. */
  download: (file: SharedFile) => Promise<boolean>;
  /** Hands it to another application. Fails too when somebody thinks better of it. */
  share: (file: SharedFile, message?: string) => Promise<void>;
}
