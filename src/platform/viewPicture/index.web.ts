import type { CaptureView } from './types';

export const captureView: CaptureView = async view => {
  const { default: renderToCanvas } = await import('html2canvas-pro');
  const canvas = await renderToCanvas(view.current as unknown as HTMLElement, { useCORS: true });
  return canvas.toDataURL('image/png');
};
