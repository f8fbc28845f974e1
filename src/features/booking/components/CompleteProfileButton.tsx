import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import type { Booking } from '../logic/useBooking';
import { useCompleteProfile } from '../logic/useCompleteProfile';

interface Props {
  person: Pick<Booking['person'], 'choose' | 'patient'>;
  /** What reports call the screen. */
  referrer: string;
}

/** Whoever books has to say who they are first. */
export const CompleteProfileButton = ({ person, referrer }: Props) => (
  <ThemedSubmitButton
    title={useText()('Booking.completeProfile')}
    onPress={useCompleteProfile(person, referrer)}
  />
);
