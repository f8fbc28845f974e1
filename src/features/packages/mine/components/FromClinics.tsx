/*
 * Lists what was bought for one family member, wherever it is done, and offers other packages
 * through AllPackages. BoughtList gets the read as a whole and calls `draw` for a package, which
 * becomes a ClinicPackage with the same `userId` that the list was read for.
 */
import { openInHome } from '@/base/navigation/home';
import type { ForPatient } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useText } from '@/base/texts/text';
import { useQuery } from '@/server/network/useQuery';
import { PackageRow } from '../../shared/PackageRow';
import { usePackages } from '../../shared/usePackages';
import { readBought } from '../logic/readBought';
import { BoughtList } from './BoughtList';
import { ClinicPackage } from './ClinicPackage';

/**
 * One text for the analytics, the cards and the package list screen, so that they all name the
 * same origin.
 */
const referrerPage = 'My Packages Listing';

/** Whoever has none yet sees what there is. */
function AllPackages({ profileId }: ForPatient) {
  const around = { screenName: referrerPage.toLowerCase(), pageType: 'package page', referrerPage };
  return <PackageRow packages={usePackages({})} profileId={profileId} around={around} />;
}

/** The packages of our clinics and hospitals that were bought for somebody of the family, wherever they are done. */
export function FromClinics({ userId }: { userId?: string }) {
  const t = useText();
  // A missing id becomes null, so that readBought is not asked for nobody's packages.
  const read = useQuery(userId || null, readBought);
  useOnReturn(read.refetch);
  return (
    <BoughtList
      read={read}
      explore={{
        title: t('MyPackage.explore'),
        onPress: () => openInHome('PackageList', { referrerPage, isFromViewAll: true, profileId: userId }),
      }}
      offers={<AllPackages profileId={userId} />}
      draw={booked => (
        <ClinicPackage
          booked={booked}
          userId={userId!}
          referrerPage={referrerPage}
          isListRead={read.isLoading}
        />
      )}
    />
  );
}
