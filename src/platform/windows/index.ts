import { Platform } from 'react-native';

/** How long to wait until an iPhone has closed a window, since iPhones don't report this. Android needs no time. */
export const LEAVING_MS = Platform.OS === 'ios' ? 700 : 0;

/** Phones have no other windows of the app to wait for. */
export const OTHER_WINDOWS_MS = 0;

/** Only needed in browsers: phones know which window is on top. */
export const syncModalAttribute = undefined;
