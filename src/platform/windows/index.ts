import { Platform } from 'react-native';

/** How long to wait for an iPhone to close a window, since it doesn't report the end. Androids need no time. */
export const LEAVING_MS = Platform.OS === 'ios' ? 700 : 0;

/** Only browsers need this: phones know which window lies in front. */
export const followRole = undefined;
