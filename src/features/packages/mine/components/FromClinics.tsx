import { openInHome } from '@/base/navigation/home';
import type { ForPatient } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { PackageRow } from '../../shared/PackageRow';
import { usePackages } from '../../shared/usePackages';
import type { useBought } from '../logic/useBought';
import { isAtHome } from '../logic/readBought';
import { BoughtList } from './BoughtList';
import { ClinicPackage } from './ClinicPackage';

const referrerPage = 'My Packages Listing';

/** Whoever has none yet sees what there is. */
function AllPackages({ profileId }: ForPatient) {
  const around = { screenName: referrerPage.toLowerCase(), pageType: 'package page', referrerPage };
  return <PackageRow packages={usePackages({})} profileId={profileId} around={around} />;
}

interface Props {
  userId?: string;
  bought: ReturnType<typeof useBought>;
  /** Where there is no other list, this one has those that are done at home, too. */
  isWhole: boolean;
}

/** The packages of our clinics and hospitals that were bought for somebody of the family. */
export function FromClinics({ userId, bought, isWhole }: Props) {
  const t = useText();
  const read = { ...bought, data: bought.data?.filter(booked => isWhole || !isAtHome(booked)) };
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
