import { StackActions, useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { getGivenNames } from '@/base/helpers/fhirPatient';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { useText } from '@/base/texts/text';

/**
 * For children who are too young for another doctor: one action for each, which finds a pediatrician for a video call.
 */
export function usePediatricianActions(children: readonly Patient[] = []) {
  const t = useText();
  const getFamilyMemberName = useFamilyMemberName();
  const { dispatch } = useNavigation();
  return children.map(child => ({
    title: t('Booking.pediatricianFor', {
      name: getFamilyMemberName({ id: child.id, name: getGivenNames(child) }),
    }),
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
