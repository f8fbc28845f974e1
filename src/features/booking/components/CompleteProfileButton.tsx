import { useNavigation } from '@react-navigation/native';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import type { Booking } from '../logic/useBooking';

interface Props {
  person: Pick<Booking['person'], 'choose'>;
  /** What reports call the screen. */
  referrer: string;
}

/** Whoever books has to say who they are first. They come back to what they have chosen. */
export function CompleteProfileButton({ person, referrer }: Props) {
  const navigation = useNavigation();
  const complete = () =>
    navigation.navigate('VelmoHealthProfile', {
      isFromBookAppointment: true,
      referrer_page: referrer,
      refreshWhenCompletedProfile: (_, patient) => person.choose(patient.id),
    });
  return (
    <ThemedSubmitButton
      theme={useCustomTheme()}
      title={useText()('Booking.completeProfile')}
      onPress={complete}
    />
  );
}
