const listeners = new Set<() => void>();

/** Features say here what they go on with once somebody is signed in and sees their first screen. */
export const afterSignIn = (listener: () => void) => void listeners.add(listener);

export const tellSignedIn = () => listeners.forEach(tell => tell());
