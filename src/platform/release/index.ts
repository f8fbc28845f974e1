/** Does nothing on phones: the app contains all its scripts, and keeps them while it runs. */
export const restartAfterRelease = async () => {};
