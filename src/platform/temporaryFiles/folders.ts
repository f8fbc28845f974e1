/** The folder for documents that the user has opened or shared. */
export const OPENED_DOCUMENTS = 'OpenedDocuments';
