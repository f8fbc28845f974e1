import { StackActions, useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { getGivenNames } from '@/base/helpers/fhirPatient';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { useText } from '@/base/texts/text';

/** The ways to a pediatrician by video, for children who are too small for another doctor: one for each. */
export function usePediatrician(children: readonly Patient[] = []) {
  const t = useText();
  const nameOf = useFamilyMemberName();
  const { dispatch } = useNavigation();
  return children.map(child => ({
    title: t('Booking.pediatricianFor', { name: nameOf({ id: child.id, name: getGivenNames(child) }) }),
    onPress: () =>
      dispatch(
        StackActions.push('QuickBookingDoctorList', {
          specialityName: t('Booking.pediatrics'),
          appointmentMode: 'Online',
          profileId: child.id,
        }),
      ),
  }));
}
