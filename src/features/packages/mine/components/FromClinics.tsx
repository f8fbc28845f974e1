import { openInHome } from '@/base/navigation/home';
import type { ForPatient } from '@/base/navigation/routes';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useText } from '@/base/texts/text';
import { usePlace } from '@/features/places/shared/usePlace';
import { useRead } from '@/server/network/useRead';
import { PackageRow } from '../../shared/PackageRow';
import { usePackages } from '../../shared/usePackages';
import { isAtHome, readBought, type WantedPackages } from '../logic/readBought';
import { BoughtList } from './BoughtList';
import { ClinicPackage } from './ClinicPackage';

const referrerPage = 'My Packages Listing';

const readAtClinics = ({ isWhole, ...wanted }: WantedPackages & { isWhole: boolean }) =>
  readBought(wanted, booked => isWhole || !isAtHome(booked));

/** Whoever has none yet sees what there is. */
function AllPackages({ profileId }: ForPatient) {
  const around = { screenName: referrerPage.toLowerCase(), pageType: 'package page', referrerPage };
  return <PackageRow packages={usePackages({})} profileId={profileId} around={around} />;
}

interface Props {
  userId?: string;
  /** Where there is no other list, this one has those that are done at home, too. */
  isWhole: boolean;
}

/** The packages of our clinics and hospitals that were bought for somebody of the family. */
export function FromClinics({ userId, isWhole }: Props) {
  const t = useText();
  const place = usePlace();
  const read = useRead(userId ? { userId, isWhole, ...place } : null, readAtClinics);
  useOnReturn(read.readAgain);
  return (
    <BoughtList
      read={read}
      explore={{
        title: t('MyPackage.explore'),
        onPress: () => openInHome('PackageList', { referrerPage, isFromViewAll: true }),
      }}
      offers={<AllPackages profileId={userId} />}
      draw={booked => <ClinicPackage booked={booked} userId={userId!} referrerPage={referrerPage} />}
    />
  );
}
