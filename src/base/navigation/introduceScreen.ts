/** Screen readers on phones announce a new screen by themselves, and what a closed window leaves in front. */
export const introduceScreen = () => {};
export const introduceAgain = () => {};
