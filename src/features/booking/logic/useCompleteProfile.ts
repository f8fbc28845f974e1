import { useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import type { Booking } from './useBooking';

/** Opens the profile, so that the user can complete it. Afterwards this screen is shown again, with all choices. */
export function useCompleteProfile(person: Pick<Booking['person'], 'choose' | 'patient'>, referrer: string) {
  const navigation = useNavigation();
  const onCompleted = useScreenCallback('profile', (_: unknown, patient: Patient) => person.choose(patient));
  return () =>
    navigation.navigate('VelmoHealthProfile', {
      userId: person.patient?.id,
      isFromBookAppointment: true,
      referrer_page: referrer,
      refreshWhenCompletedProfile: onCompleted,
    });
}
