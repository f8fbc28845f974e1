import { lockAsync, OrientationLock } from 'expo-screen-orientation';

/** The screens are drawn for an upright phone. */
export const lockToPortrait = () =>
  lockAsync(OrientationLock.PORTRAIT_UP).catch(() => {
    // A tablet in a split view stays as it is.
  });
