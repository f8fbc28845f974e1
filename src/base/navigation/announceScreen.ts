/** Does nothing on phones: iPhones announce a new screen by themselves, and on Android its header does so. */
export const announceScreen = () => {};
