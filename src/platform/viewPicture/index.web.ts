import type { PictureOf } from './types';

export const pictureOf: PictureOf = async view => {
  const { default: draw } = await import('html2canvas-pro');
  const canvas = await draw(view.current as unknown as HTMLElement, { useCORS: true });
  return canvas.toDataURL('image/png');
};
