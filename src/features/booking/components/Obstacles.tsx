import { useNavigation } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { configValue } from '@/base/helpers/appConfig';
import { openDielpad } from '@/base/helpers/linksOpen';
import { useText } from '@/base/texts/text';
import { ProfileMessage } from '@/components/cards/ProfileMessage';
import { appConfigSelector } from '@/server/configuration/appConfig';
import type { Booking } from '../logic/useBooking';
import type { ContinueBooking } from '../logic/useContinueBooking';
import { usePediatricianActions } from '../logic/usePediatricianActions';
import { Obstacle } from './Obstacle';
import { OtherAppointment } from './OtherAppointment';

interface Props {
  booking: Pick<Booking, 'person'>;
  nextStep: Pick<ContinueBooking, 'failure' | 'closeFailure'>;
}

/** Explains why this patient can't book this time. Shows nothing if they can. */
export function Obstacles({ booking: { person }, nextStep: { failure, closeFailure } }: Props) {
  const t = useText();
  const navigation = useNavigation();
  const isChild = !!person.obstacle?.isChild && !!person.patient;
  const pediatricianActions = usePediatricianActions(isChild ? [person.patient!] : undefined);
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
  const links = isChild ? [...pediatricianActions, ...(helpLine ? [callCentre] : [])] : undefined;
  return <Obstacle message={message} links={links} />;
}
