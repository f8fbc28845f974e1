import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';

/** Whether the phone stays awake by itself while the application can be seen. Where it can't be told, it does as it likes. */
export const keepAwake = (isOn: boolean) =>
  void (isOn ? activateKeepAwakeAsync() : deactivateKeepAwake()).catch(() => {});
