/** Pages outside this repository send the id itself. */
export type Whose = string | { userId: string };

export const idOf = (whose: Whose) => (typeof whose === 'string' ? whose : whose.userId);
