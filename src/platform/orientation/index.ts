import { lockAsync, OrientationLock } from 'expo-screen-orientation';

/** The screens are designed for an upright phone. */
export const lockToPortrait = () =>
  lockAsync(OrientationLock.PORTRAIT_UP).catch(() => {
    // The orientation can't be locked on a tablet in split view.
  });
