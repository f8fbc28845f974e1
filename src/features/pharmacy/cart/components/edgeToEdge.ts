/** What reaches from one edge of the screen to the other, among things that keep their distance. */
export const edgeToEdge = { marginHorizontal: -16 } as const;
