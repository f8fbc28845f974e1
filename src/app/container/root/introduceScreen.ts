/** Screen readers on phones announce a new screen by themselves. */
export const introduceScreen = () => {};
