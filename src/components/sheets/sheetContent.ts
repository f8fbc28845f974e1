/** The spacing of the content in all sheets. */
export const sheetContent = { gap: 16, paddingHorizontal: 16, paddingBottom: 24 } as const;
