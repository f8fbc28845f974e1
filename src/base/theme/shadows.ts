import { hexToRgba } from './hexToRgba';
import { navy } from './ramps';

/** Of what floats over a page: soft, and enough to tell white from white. */
export const floating = [{ offsetX: 0, offsetY: 0, blurRadius: 28, color: hexToRgba(navy._1000, 0.3) }];
