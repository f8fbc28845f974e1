import type { PictureOf } from './types';

export const pictureOf: PictureOf = async view => {
  const { default: renderToCanvas } = await import('html2canvas-pro');
  const canvas = await renderToCanvas(view.current as unknown as HTMLElement, { useCORS: true });
  return canvas.toDataURL('image/png');
};
