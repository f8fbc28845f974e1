import { Image } from 'expo-image';

export { Image, type ImageContentFit } from 'expo-image';

/** The phone's cache for images. */
export const imageCache = {
  prefetch: (address: string): Promise<unknown> => Image.prefetch(address),
  clear: (): Promise<unknown> => Promise.all([Image.clearMemoryCache(), Image.clearDiskCache()]),
};
