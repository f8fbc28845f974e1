import type { PictureOf } from './types';

export const pictureOf: PictureOf = async view => {
  const { captureRef } = await import('react-native-view-shot');
  return captureRef(view as never, { format: 'png', result: 'tmpfile' });
};
