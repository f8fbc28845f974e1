import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

/**
 * Keeps the screen on while the application can be seen, until it is called with false for the same `user`: one page may
 * lie over another that needs it, too. A phone that refuses is left alone.
 */
export const keepAwake = (isOn: boolean, user: string) =>
  void (isOn ? activateKeepAwakeAsync(user) : deactivateKeepAwake(user)).catch(() => {});
