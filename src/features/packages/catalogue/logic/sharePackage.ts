/*
 * Builds the web address of a package, opens the share dialog with a translated text, and reports
 * to analytics before and after it.
 */
import { analyticsSharePackageDetailsEvent } from '@/base/analytics/events/packages';
import { INITIATION_SOURCES } from '@/base/analytics/names/homeEvents';
import { DYNAMIC_WEBSITE_URL } from '@/base/constants/websites';
import { getLocalizedText } from '@/base/texts/text';
import { shareText } from '@/components/status/shareText';
import type { ClinicPackage } from '../../data/types';

interface ReferrerParams {
  referrerPage?: string;
  screenName?: string;
}

/** Shares the URL of a package, which also opens the package in the app. */
export async function sharePackage(offer: ClinicPackage, { referrerPage, screenName }: ReferrerParams) {
  // A package without a name is shared with an empty one, which also keeps `toLowerCase` below
  // from failing.
  const { packageId, name = '' } = offer;
  analyticsSharePackageDetailsEvent({
    packageData: offer,
    referrerPage,
    screenName: name.toLowerCase(),
    pageType: INITIATION_SOURCES.PACKAGE_DETAILS_PAGE,
  });
  // The id is encoded because it becomes a part of the path: a slash in it would otherwise start a
  // new part.
  const link = `${DYNAMIC_WEBSITE_URL()}doctor-consultation/packages/details/${encodeURIComponent(packageId)}`;
  const sharedWith = (await shareText(getLocalizedText('PackageDetails.share', { name, link })))
    ?.activityType;
  // The second event is sent only if the dialog reports where the text went.
  if (sharedWith)
    analyticsSharePackageDetailsEvent({ shareBy: sharedWith, packageData: offer, referrerPage, screenName });
}
