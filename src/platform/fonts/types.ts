/** The file of each font by the name under which styles ask for it. Resolves once letters can be drawn with them. */
export type LoadFonts = (files: Record<string, number>) => Promise<void>;
