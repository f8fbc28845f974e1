import type { RefObject } from 'react';
import type { HostInstance } from 'react-native';

/**
 * Creates an image of a view. Resolves to a file path on phones, and to a data URL in browsers. The library is loaded
 * when it is first needed.
 */
export type CaptureView = (view: RefObject<HostInstance | null>) => Promise<string>;
