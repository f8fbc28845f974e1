import { navy } from './colors';
import { hexToRgba } from './hexToRgba';

/** The shadow of elements that float above a page. It is soft, but separates a white element from a white page. */
export const floatingShadow = [{ offsetX: 0, offsetY: 0, blurRadius: 28, color: hexToRgba(navy._1000, 0.3) }];
