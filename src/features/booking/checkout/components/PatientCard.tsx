import type { Patient } from 'fhir/r4';
import { ExpiredDocument } from '@/components/cards/ExpiredDocument';
import { ProfileMessage } from '@/components/cards/ProfileMessage';
import { CheckoutCard } from './CheckoutCard';
import { PatientLine } from './PatientLine';

interface Props {
  patient?: Patient;
  /** What is wrong with the identity document, if anything. */
  expiry?: string;
  /** Why the hospital doesn't see them yet, if it doesn't. */
  profileMessage?: string;
  /** Nobody can book before it is renewed. */
  isUrgent: boolean;
  /** Somebody has tried to book all the same. */
  isLacking?: boolean;
  onUpdate: () => void;
}

/** For whom a booking is, and what keeps them from it. */
export const PatientCard = ({
  patient,
  expiry,
  profileMessage,
  isUrgent,
  isLacking = isUrgent,
  onUpdate,
}: Props) => (
  <CheckoutCard isLacking={isLacking}>
    {!!profileMessage && <ProfileMessage message={profileMessage} />}
    {!!expiry && <ExpiredDocument message={expiry} isUrgent={isUrgent} onUpdate={onUpdate} />}
    <PatientLine patient={patient} />
  </CheckoutCard>
);
