/*
 * Lists the packages bought for one family member, and hands over a row of packages on offer for
 * when there are none. The query belongs to the list, while each ClinicPackageCard loads its own
 * record. The list passes its fetching state down, so a reload on return also makes the cards load
 * their records again.
 */
import { openInHome } from '@/base/navigation/home';
import type { ForPatient } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useText } from '@/base/texts/text';
import { useQuery } from '@/server/network/useQuery';
import { PackageRow } from '../../shared/PackageRow';
import { usePackages } from '../../shared/usePackages';
import { readBookedPackages } from '../logic/readBookedPackages';
import { BookedPackageList } from './BookedPackageList';
import { ClinicPackageCard } from './ClinicPackageCard';

/**
 * Sent along as the referrer, and in lower case as the screen name: 'my packages listing'.
 */
const referrerPage = 'My Packages Listing';

/** Shown to users who haven't bought any packages yet. */
function AllPackages({ profileId }: ForPatient) {
  const analyticsContext = { screenName: referrerPage.toLowerCase(), pageType: 'package page', referrerPage };
  return <PackageRow packages={usePackages({})} profileId={profileId} analyticsContext={analyticsContext} />;
}

/**
 * The packages from our clinics and hospitals that were bought for one family member, done at the clinic or at home.
 */
export function ClinicPackageList({ userId }: { userId?: string }) {
  const t = useText();
  // A missing id becomes null. The `userId!` further down relies on rows coming only from a query
  // that had an id.
  const query = useQuery(userId || null, readBookedPackages);
  useOnReturn(query.refetch);
  return (
    <BookedPackageList
      query={query}
      explore={{
        title: t('MyPackage.explore'),
        onPress: () => openInHome('PackageList', { referrerPage, isFromViewAll: true, profileId: userId }),
      }}
      offers={<AllPackages profileId={userId} />}
      renderPackage={booked => (
        <ClinicPackageCard
          booked={booked}
          userId={userId!}
          referrerPage={referrerPage}
          isListLoading={query.isFetching}
        />
      )}
    />
  );
}
