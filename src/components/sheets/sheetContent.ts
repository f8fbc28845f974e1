/** How things stand in a sheet: below each other, and as far from its edges as in all others. */
export const sheetContent = { gap: 16, paddingHorizontal: 16, paddingBottom: 24 } as const;
