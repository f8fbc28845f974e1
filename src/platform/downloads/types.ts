/** Hands a document from the web to its person, outside the application. */
export interface Downloads {
  /**
   * Puts a PDF file where the phone keeps what was downloaded and opens it there, or lets an iPhone's person choose
   * where it goes. Settles when that is done; false if it may not be saved.
   */
  save: (address: string, name: string) => Promise<boolean>;
}
