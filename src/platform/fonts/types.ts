/** Loads fonts. Each file's key is the font's name in styles. Resolves when the fonts can be used. */
export type LoadFonts = (files: Record<string, number>) => Promise<void>;
