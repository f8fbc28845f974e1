/** Does nothing in browsers, where the user decides on the shape of the window. */
export const lockToPortrait = async () => {};
