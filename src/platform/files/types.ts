/** Texts in the folder that only the application sees. */
export interface PrivateFiles {
  folder: () => string;
  /** null when there is no such file. */
  read: (name: string) => Promise<string | null>;
  write: (name: string, text: string) => Promise<void>;
}
