/** A phone tells by itself that another screen has come. */
export const introduceScreen = () => {};
