import { useNavigation } from '@react-navigation/native';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useText } from '@/base/texts/text';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { getBookedPackageList } from '../../data/bookedPackages';
import { PackageRow } from '../../shared/PackageRow';
import { usePackages } from '../../shared/usePackages';
import { BoughtCard } from './BoughtCard';
import { BoughtList } from './BoughtList';

const referrerPage = 'My Packages Listing';

const readBought = (userId: string) =>
  ask(getBookedPackageList, { params: { userId, pageNumber: 0, pageSize: 100 } });

/** Whoever has none yet sees what there is. */
function AllPackages() {
  const around = { screenName: referrerPage.toLowerCase(), pageType: 'package page', referrerPage };
  return <PackageRow packages={usePackages({})} around={around} />;
}

/** The packages of our clinics and hospitals that were bought for somebody of the family. */
export function FromClinics({ userId }: { userId?: string }) {
  const t = useText();
  const { navigate } = useNavigation();
  const read = useRead(userId || null, readBought);
  useOnReturn(read.readAgain);
  return (
    <BoughtList
      read={read}
      explore={{
        title: t('MyPackage.explore'),
        onPress: () =>
          navigate(
            'TabBar',
            {
              screen: 'Home',
              params: {
                screen: 'PackageList',
                initial: false,
                params: { referrerPage, isFromViewAll: true },
              },
            },
            { pop: true },
          ),
      }}
      offers={<AllPackages />}
      draw={({ packageContentSize: count = 0, ...booked }) => (
        <BoughtCard
          name={booked.name}
          picture={booked.imageMobile}
          facts={[
            count > 0 && t('HealthCard.services', { count }),
            booked.isHomeSampleCollectionAllowed
              ? t('PackageCheckout.homesampleCollection')
              : booked.facilityName,
          ]}
          onPress={() =>
            navigate('MyPackageDetails', { bookingId: booked.bookingId, userId: userId!, referrerPage })
          }
        />
      )}
    />
  );
}
