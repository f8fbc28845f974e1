import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

/**
 * Keeps the screen on while the application can be seen, until it is called with false. A phone that refuses is left
 * alone.
 */
export const keepAwake = (isOn: boolean) =>
  void (isOn ? activateKeepAwakeAsync() : deactivateKeepAwake()).catch(() => {});
