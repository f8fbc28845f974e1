import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import type { Booking } from '../logic/useBooking';
import { useCompleteProfile } from '../logic/useCompleteProfile';

interface Props {
  person: Pick<Booking['person'], 'choose' | 'patient'>;
  /** The name of the screen in reports. */
  referrer: string;
}

/** Opens the profile, which has to be complete before booking. */
export const CompleteProfileButton = ({ person, referrer }: Props) => (
  <ThemedSubmitButton
    title={useText()('Booking.completeProfile')}
    onPress={useCompleteProfile(person, referrer)}
  />
);
