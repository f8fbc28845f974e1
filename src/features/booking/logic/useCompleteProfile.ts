import { useNavigation } from '@react-navigation/native';
import type { Booking } from './useBooking';

/** Leads whoever books to say who they are. They come back to what they have chosen. */
export function useCompleteProfile(person: Pick<Booking['person'], 'choose' | 'patient'>, referrer: string) {
  const navigation = useNavigation();
  return () =>
    navigation.navigate('VelmoHealthProfile', {
      userId: person.patient?.id,
      isFromBookAppointment: true,
      referrer_page: referrer,
      refreshWhenCompletedProfile: (_, patient) => person.choose(patient.id),
    });
}
