import { useNavigation } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { configValue } from '@/base/helpers/appConfig';
import { openDielpad } from '@/base/helpers/linksOpen';
import { useText } from '@/base/texts/text';
import { ProfileMessage } from '@/components/cards/ProfileMessage';
import { appConfigSelector } from '@/server/configuration/appConfig';
import type { Booking } from '../logic/useBooking';
import type { Continue } from '../logic/useContinue';
import { usePediatrician } from '../logic/usePediatrician';
import { Obstacle } from './Obstacle';
import { OtherAppointment } from './OtherAppointment';

interface Props {
  booking: Pick<Booking, 'person'>;
  next: Pick<Continue, 'failure' | 'closeFailure'>;
}

/** Says why this patient can't book this time, if there is a reason. */
export function Obstacles({ booking: { person }, next: { failure, closeFailure } }: Props) {
  const t = useText();
  const navigation = useNavigation();
  const isChild = !!person.obstacle?.isChild && !!person.patient;
  const pediatrician = usePediatrician(isChild ? [person.patient!] : undefined);
  const helpLine = configValue(useSelector(appConfigSelector), 'doctorHelpLineNo');
  if (failure?.kind === 'appointment') return <OtherAppointment failure={failure} onOpen={closeFailure} />;
  if (person.needsCompleting) return <Obstacle message={t('Booking.profileNeeded')} />;
  if (!person.obstacle) return null;
  const { message, isStatus, isIncomplete } = person.obstacle;
  if (isStatus) return <ProfileMessage message={message} />;
  if (isIncomplete)
    return (
      <Obstacle
        message={message}
        links={[
          {
            title: t('Booking.completeProfile'),
            onPress: () => navigation.navigate('AddEditFamilyMember', { userProfile: person.profile }),
          },
        ]}
      />
    );
  const callCentre = { title: t('BookAppointment.callCenter'), onPress: () => void openDielpad(helpLine) };
  const links = isChild ? [...pediatrician, ...(helpLine ? [callCentre] : [])] : undefined;
  return <Obstacle message={message} links={links} />;
}
