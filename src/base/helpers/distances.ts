import { getLocalizedText } from '@/base/texts/text';
import { addThousandsSeparators } from './money';

/** Rounds to one decimal place: "19", "0.4". */
const round = (kilometres: number) => addThousandsSeparators(Math.round(kilometres * 10) / 10);

/** Parses a distance from a server: a number, or a text that begins with one, such as "0.2 kms". */
export const parseKilometres = (distance?: number | string) => parseFloat(String(distance));

/** "846 km". */
export const formatDistance = (kilometres: number) =>
  getLocalizedText('DoctorDetails.facilityDistance', { distance: round(kilometres) });

/** "846 km away". */
export const formatDistanceAway = (kilometres: number) =>
  getLocalizedText('clinicDetail.distance', { distance: round(kilometres) });
