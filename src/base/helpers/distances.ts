import { getLocalizedText } from '@/base/texts/text';
import { withThousands } from './money';

/** To a tenth where that says more: "19", "0.4". */
const rounded = (kilometres: number) => withThousands(Math.round(kilometres * 10) / 10);

/** Services write a number, or a text that begins with one, as "0.2 kms". */
export const kilometresIn = (distance?: number | string) => parseFloat(String(distance));

/** "846 km". */
export const distanceOf = (kilometres: number) =>
  getLocalizedText('DoctorDetails.facilityDistance', { distance: rounded(kilometres) });

/** "846 km away". */
export const distanceAway = (kilometres: number) =>
  getLocalizedText('clinicDetail.distance', { distance: rounded(kilometres) });
