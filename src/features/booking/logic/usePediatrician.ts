import { StackActions, useNavigation } from '@react-navigation/native';
import { useText } from '@/base/texts/text';

/** The way to a pediatrician by video, for a child who is too small for another doctor. */
export function usePediatrician(child?: { id?: string }) {
  const t = useText();
  const { dispatch } = useNavigation();
  return (
    child && {
      title: t('Booking.seePediatrician'),
      onPress: () =>
        dispatch(
          StackActions.push('QuickBookingDoctorList', {
            specialityName: t('Booking.pediatrics'),
            appointmentMode: 'Online',
            profileId: child.id,
          }),
        ),
    }
  );
}
