import type { RefObject } from 'react';
import type { HostInstance } from 'react-native';

/** A picture of what a view shows: a file on the phone, an address in a browser. What takes it is loaded for the first one. */
export type PictureOf = (view: RefObject<HostInstance | null>) => Promise<string>;
