import { analyticsSharePackageDetailsEvent } from '@/base/analytics/events/packages';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { getLocalizedText } from '@/base/texts/text';
import { shareText } from '@/components/status/shareText';
import type { ClinicPackage } from '../../data/types';

interface From {
  referrerPage?: string;
  screenName?: string;
}

/** Hands on the address of a package, which opens it in the application too. */
export async function sharePackage(offer: ClinicPackage, { referrerPage, screenName }: From) {
  const { packageId, name = '' } = offer;
  analyticsSharePackageDetailsEvent({
    packageData: offer,
    referrerPage,
    screenName: name.toLowerCase(),
    pageType: INITIATION_SOURCES.PACKAGE_DETAILS_PAGE,
  });
  const link = `${DYNAMIC_WEBSITE_URL()}doctor-consultation/packages/details/${encodeURIComponent(packageId)}`;
  const shareBy = (await shareText(getLocalizedText('PackageDetails.share', { name, link })))?.activityType;
  if (shareBy) analyticsSharePackageDetailsEvent({ shareBy, packageData: offer, referrerPage, screenName });
}
