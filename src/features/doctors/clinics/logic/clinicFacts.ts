import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { formatDistanceAway } from '@/base/helpers/distances';
import { isRTL } from '@/base/texts/language';
import { getLocalizedText } from '@/base/texts/text';
import { metresBetween } from '@/features/places/shared/distance';
import { parseLatLong } from '@/features/places/shared/latLong';
import type { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import type { CmsFacilityAttributes } from '../../data/types';

/** What a clinic is called in the language in use. */
export const clinicName = ({ localizedFacilityName, facilityName }: CmsFacilityAttributes) =>
  (isRTL() && localizedFacilityName) || facilityName;

export const clinicAddress = ({ localizedFacilityAddress, facilityAddress }: CmsFacilityAttributes) =>
  (isRTL() && localizedFacilityAddress) || facilityAddress;

/** How far away it is, where both places are known. */
export function distanceTo(
  clinic: CmsFacilityAttributes,
  { lat, long }: ReturnType<typeof useDistanceOrigin>,
) {
  const there = parseLatLong(`${clinic.facilityLatitude},${clinic.facilityLongitude}`);
  const here = parseLatLong(`${lat},${long}`);
  return there && here ? formatDistanceAway(metresBetween(here, there) / 1000) : '';
}

/** What somebody sends to a friend: the clinic and its page on the website. */
export function clinicMessage(clinic: CmsFacilityAttributes, qmxId?: string) {
  const path = clinic.facilityUriPath?.replace(/[(),.]/g, '');
  const url = path && qmxId ? `${DYNAMIC_WEBSITE_URL()}doctor-consultation/f/${path}/${qmxId}` : '';
  return getLocalizedText('clinicDetail.shareFacilityMsg', { facilityName: clinicName(clinic), url });
}
