import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

/**
 * Keeps the screen on until this is called with false for the same `page`. Each page passes its own name, since a page
 * may cover another one that also needs the screen. Errors are ignored.
 */
export const keepAwake = (isOn: boolean, page: string) =>
  void (isOn ? activateKeepAwakeAsync(page) : deactivateKeepAwake(page)).catch(() => {});
