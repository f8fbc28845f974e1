/** A file that the user takes out of the app, to keep, print or send it. */
export interface OutgoingFile {
  /** The file name with its extension. */
  name: string;
  /** The MIME type. */
  type: string;
  /** The file's URL, its path on the phone (the file is moved from there), or its content in Base64. */
  from: { address: string } | { path: string } | { data: string };
}

/** `asked`: the phone has asked the user where to save the file. The user may have cancelled. */
export type SaveResult = 'saved' | 'asked' | 'notAllowed';

export interface OutgoingFiles {
  /**
   * Saves a file to the phone's downloads, and with `isOpened` also opens it. iPhones have no such folder, and before
   * Android 10 only files with a URL can be saved there: in all other cases, the phone asks the user where to save the
   * file.
   */
  save: (file: OutgoingFile, isOpened?: boolean) => Promise<SaveResult>;
  /** Shares the file with other apps. This may fail if the user cancels. */
  offer: (file: OutgoingFile, message?: string) => Promise<void>;
}
