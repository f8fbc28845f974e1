/*
 * Lists the home care bookings of the signed-in account and opens one in its appointment details.
 * The account and the place to measure from form the argument of the query, whose result goes to
 * BookedPackageList and comes back row by row as a CarePackageCard. The family title is drawn
 * inside the first row and not above the list, so without bookings there is no title either.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { isRoute } from '@/base/navigation/ref';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { useDistanceOrigin } from '@/features/places/shared/useDistanceOrigin';
import { useQuery } from '@/server/network/useQuery';
import { readCarePackages, type CarePackage } from '../logic/readCarePackages';
import { BookedPackageList } from './BookedPackageList';
import { CarePackageCard } from './CarePackageCard';

const DETAILS = 'HomecareAppointmentDetails';

/** The packages for care at home that the account has booked, for all patients. */
export function CarePackageList() {
  const t = useText();
  const navigation = useNavigation();
  const styles = Styles(useTokenizedTheme());
  const { userId, userProfileList } = useSelector(signedInAccount);
  // With a single profile nobody has to be told whose packages these are, so the title needs two
  // or more.
  const isFamily = userProfileList.length > 1;
  const origin = useDistanceOrigin();
  // Without a `userId` the whole argument is null, even if a place is known.
  const query = useQuery(userId ? { userId, ...origin } : null, readCarePackages);
  useOnReturn(query.refetch);
  // A push puts a new details screen on the stack even if one is already there, so going back
  // returns to this list.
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
    <BookedPackageList
      query={query}
      isForWholeFamily
      explore={{ title: t('MyPackage.exploreCare'), onPress: () => navigation.navigate('Explore') }}
      renderPackage={booked => (
        <>
          {isFamily && booked === query.data?.[0] && (
            <Text accessibilityRole="header" style={styles.title}>
              {t('MyPackage.ofFamily')}
            </Text>
          )}
          <CarePackageCard booked={booked} onPress={isRoute(DETAILS) ? () => open(booked) : undefined} />
        </>
      )}
    />
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({ title: { ...typography.subhead_bold, paddingBottom: 16, color: text.text_heading } });
