import type { CaptureView } from './types';

export const captureView: CaptureView = async view => {
  const { captureRef } = await import('react-native-view-shot');
  return captureRef(view as never, { format: 'png', result: 'tmpfile' });
};
