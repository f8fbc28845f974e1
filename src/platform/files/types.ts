/** Text files in a folder that only this app can access. */
export interface PrivateFiles {
  folder: () => string;
  /** Resolves to null if the file doesn't exist. */
  read: (name: string) => Promise<string | null>;
  write: (name: string, text: string) => Promise<void>;
}
