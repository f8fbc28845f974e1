/** A browser window has the shape that its owner gives it. */
export const lockToPortrait = async () => {};
