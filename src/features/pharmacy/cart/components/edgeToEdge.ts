/** For components that reach the edges of the screen, across its padding of 16. */
export const edgeToEdge = { marginHorizontal: -16 } as const;
