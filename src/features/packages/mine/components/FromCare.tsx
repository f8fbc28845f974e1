import { StackActions, useNavigation } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { isRoute } from '@/base/navigation/ref';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { useText } from '@/base/texts/text';
import { inItsDirection } from '@/features/places/shared/addressText';
import { usePlace } from '@/features/places/shared/usePlace';
import { useRead } from '@/server/network/useRead';
import { readCarePackages, type CarePackage } from '../logic/readCarePackages';
import { BoughtCard } from './BoughtCard';
import { BoughtList } from './BoughtList';

const DETAILS = 'HomecareAppointmentDetails';

/** The packages of care at home that the account has booked, whoever of the family they are for. */
export function FromCare() {
  const t = useText();
  const navigation = useNavigation();
  const { userId } = useSelector(loggedInUserSelector());
  const place = usePlace();
  const read = useRead(userId ? { userId, ...place } : null, readCarePackages);
  useOnReturn(read.readAgain);
  const open = ({ bookingId, name }: CarePackage) =>
    navigation.dispatch(
      StackActions.push(DETAILS, {
        id: bookingId,
        selectedAppoinmentType: APPOINTMENT_TYPE.UPCOMING,
        orderType: APPOINTMENT_TYPE.UPCOMING,
        serviceName: name,
        isFromPackageListing: true,
      }),
    );
  return (
    <BoughtList
      read={read}
      explore={{ title: t('MyPackage.exploreCare'), onPress: () => navigation.navigate('Explore') }}
      draw={booked => (
        <BoughtCard
          name={booked.name}
          picture={booked.picture}
          facts={[
            inItsDirection(booked.address),
            booked.needsPrescription && t('MyPackage.needsPrescription'),
          ]}
          onPress={isRoute(DETAILS) ? () => open(booked) : undefined}
        />
      )}
    />
  );
}
