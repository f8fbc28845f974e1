/** Pages outside this repository pass just the id. */
export type UserIdParam = string | { userId: string };

export const toUserId = (user: UserIdParam) => (typeof user === 'string' ? user : user.userId);
