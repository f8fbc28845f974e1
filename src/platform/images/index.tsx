import { Image } from 'expo-image';

export { Image, type ImageContentFit } from 'expo-image';

/** What the phone keeps of pictures, so that they needn't be fetched again. */
export const pictureStore = {
  prefetch: (address: string): Promise<unknown> => Image.prefetch(address),
  clear: (): Promise<unknown> => Promise.all([Image.clearMemoryCache(), Image.clearDiskCache()]),
};
