/** Where documents lie that somebody has opened or takes along. */
export const OPENED = 'OpenedDocuments';
