/** Does nothing on phones, whose screen readers announce new screens and changes by themselves. */
export const announceScreen = () => {};
