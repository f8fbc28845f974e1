import { preventLineBreaks } from './preventLineBreaks';

/**
 * Keeps the order of "2+1" in an Arabic name, as `preventLineBreaks` does. But the name may break at each space, since
 * "24/7 Pharmacy" can be wider than a tile or a quick link.
 */
export const formatTileName = (name?: string) => preventLineBreaks(name).replaceAll('\u00a0', ' ');
