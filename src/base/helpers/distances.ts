import { getLocalizedText } from '@/base/texts/text';
import { withThousands } from './money';

/** To a hundred metres, as long as it is near. */
const rounded = (kilometres: number) =>
  withThousands(kilometres < 10 ? Math.round(kilometres * 10) / 10 : Math.round(kilometres));

/** "846 km". */
export const distanceOf = (kilometres: number) =>
  getLocalizedText('Distance.long', { kilometres: rounded(kilometres) });

/** "846 km away". */
export const distanceAway = (kilometres: number) =>
  getLocalizedText('Distance.away', { kilometres: rounded(kilometres) });
