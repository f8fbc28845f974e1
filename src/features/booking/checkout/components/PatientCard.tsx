import type { Patient } from 'fhir/r4';
import { ExpiredDocument } from '@/components/cards/ExpiredDocument';
import { ProfileMessage } from '@/components/cards/ProfileMessage';
import { Card } from './Card';
import { PatientLine } from './PatientLine';

interface Props {
  patient?: Patient;
  /** What is wrong with the identity document, if anything. */
  expiry?: string;
  /** Why the hospital doesn't see them yet, if it doesn't. */
  profileMessage?: string;
  /** Somebody has tried to book all the same. */
  isUrgent: boolean;
  onUpdate: () => void;
}

/** For whom a booking is, and what keeps them from it. */
export const PatientCard = ({ patient, expiry, profileMessage, isUrgent, onUpdate }: Props) => (
  <Card>
    {!!profileMessage && <ProfileMessage message={profileMessage} />}
    {!!expiry && <ExpiredDocument message={expiry} isUrgent={isUrgent} onUpdate={onUpdate} />}
    <PatientLine patient={patient} />
  </Card>
);
