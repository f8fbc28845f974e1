import { Platform } from 'react-native';

/** How long an iPhone may take to put a window away of which it doesn't tell when it has gone. Androids need no time. */
export const LEAVING_MS = Platform.OS === 'ios' ? 700 : 0;

/** Phones know by themselves which window lies in front. */
export const followRole = undefined;
