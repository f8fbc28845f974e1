import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { formatDistanceAway } from '@/base/helpers/distances';
import { isRTL } from '@/base/texts/language';
import { getLocalizedText } from '@/base/texts/text';
import { metresBetween } from '@/features/places/shared/distance';
import { parseLatLong } from '@/features/places/shared/latLong';
import type { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import type { CmsFacilityAttributes } from '../../data/types';

/** The clinic's name in the language of the app. */
export const clinicName = ({ localizedFacilityName, facilityName }: CmsFacilityAttributes) =>
  (isRTL() && localizedFacilityName) || facilityName;

export const clinicAddress = ({ localizedFacilityAddress, facilityAddress }: CmsFacilityAttributes) =>
  (isRTL() && localizedFacilityAddress) || facilityAddress;

/** The distance to a clinic, or an empty text if one of the locations is unknown. */
export function getDistance(
  clinic: CmsFacilityAttributes,
  { lat, long }: ReturnType<typeof useDistanceOrigin>,
) {
  const clinicLocation = parseLatLong(`${clinic.facilityLatitude},${clinic.facilityLongitude}`);
  const userLocation = parseLatLong(`${lat},${long}`);
  return clinicLocation && userLocation
    ? formatDistanceAway(metresBetween(userLocation, clinicLocation) / 1000)
    : '';
}

/** The text with which a user shares a clinic, with a link to its page on the website. */
export function clinicMessage(clinic: CmsFacilityAttributes, qmxId?: string) {
  const path = clinic.facilityUriPath?.replace(/[(),.]/g, '');
  const url = path && qmxId ? `${DYNAMIC_WEBSITE_URL()}doctor-consultation/f/${path}/${qmxId}` : '';
  return getLocalizedText('clinicDetail.shareFacilityMsg', { facilityName: clinicName(clinic), url });
}
