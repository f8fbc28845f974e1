/** Windows of a page lie over one another as they come. */
export const LEAVING_MS = 0;
