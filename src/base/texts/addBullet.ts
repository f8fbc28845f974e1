import { isRTL } from './language';
import { preventLineBreaks } from './preventLineBreaks';

/**
 * Writes a name as an item of a list. In Arabic, the first mark keeps the bullet on the right, even if the name is
 * English. The marks around the name keep its own order, for example in "24-hour urine".
 */
export const addBullet = (name: string | null | undefined) =>
  `${isRTL() ? '\u200f' : ''}•  \u2068${preventLineBreaks(name)}\u2069`;
