import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

/**
 * Keeps the screen on until this is called with false for the same `user`. Each page uses its own `user`, since a page
 * may cover another one that also needs the screen. Errors are ignored.
 */
export const keepAwake = (isOn: boolean, user: string) =>
  void (isOn ? activateKeepAwakeAsync(user) : deactivateKeepAwake(user)).catch(() => {});
