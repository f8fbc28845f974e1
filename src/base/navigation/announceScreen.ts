/** Screen readers on phones announce a new screen by themselves, and what has changed in front. */
export const announceScreen = () => {};
