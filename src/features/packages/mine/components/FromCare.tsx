/*
 * Shows clinic packages done at home and home care bookings in one list. readAtHome reads both as
 * separate parts, allParts joins them, and isCare then decides for each row whether it becomes a
 * CarePackageCard or a ClinicPackage. Returning to the screen reads both kinds again, since they
 * share one read.
 */
import { StackActions, useNavigation } from '@react-navigation/native';
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { APPOINTMENT_TYPE } from '@/base/constants/appointments';
import { isRoute } from '@/base/navigation/ref';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { loggedInUserSelector } from '@/base/store/slices/userPreferences';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { usePlace } from '@/features/places/shared/usePlace';
import { allParts } from '@/server/network/readParts';
import { useRead } from '@/server/network/useRead';
import { isCare, readAtHome } from '../logic/readAtHome';
import type { CarePackage } from '../logic/readCarePackages';
import { BoughtList } from './BoughtList';
import { CarePackageCard } from './CarePackageCard';
import { ClinicPackage } from './ClinicPackage';

const DETAILS = 'HomecareAppointmentDetails';

/**
 * What is done at home: the packages of somebody of the family, and under a title of their own those of care at home that
 * the account has booked, whoever they are for.
 */
export function FromCare({ patientId }: { patientId?: string }) {
  const t = useText();
  const navigation = useNavigation();
  const styles = Styles(useTokenizedTheme());
  const { userId, userProfileList } = useSelector(loggedInUserSelector());
  // The title stands above the first care row, which is found by comparing the object itself. If
  // two clinic rows are followed by three care rows, it stands above the third row of the list.
  const isFamily = userProfileList.length > 1;
  const place = usePlace();
  // Two ids are in play: `userId` is the account, whose care bookings are read, and `patientId`
  // the family member, whose clinic packages are read. Without a `patientId` only care is asked
  // for; without a `userId` the argument is null, even if there is a patient.
  const parts = useRead(userId ? { userId, patientId, ...place } : null, readAtHome);
  // Keeps the state and the functions of the read and replaces only its data. Until there are
  // parts the data stays undefined, which differs from an empty list.
  const read = { ...parts, data: parts.data && allParts(parts.data) };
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
      draw={booked =>
        isCare(booked) ? (
          <>
            {isFamily && booked === read.data?.find(isCare) && (
              <Text accessibilityRole="header" style={styles.title}>
                {t('MyPackage.ofFamily')}
              </Text>
            )}
            <CarePackageCard booked={booked} onPress={isRoute(DETAILS) ? () => open(booked) : undefined} />
          </>
        ) : (
          <ClinicPackage
            booked={booked}
            userId={patientId!}
            referrerPage="My Packages Listing"
            isListRead={read.isLoading}
          />
        )
      }
    />
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({ title: { ...typography.subhead_bold, paddingBottom: 16, color: text.text_heading } });
