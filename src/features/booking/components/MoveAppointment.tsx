import { StyleSheet, Text, View } from 'react-native';
import { DATE_FORMATTER } from '@/base/constants/app';
import { PAYER_TYPE } from '@/base/constants/payments';
import { getParticipant } from '@/base/helpers/appointmentRecord';
import { getExtension } from '@/base/helpers/fhir';
import { formatMarketTime } from '@/base/helpers/formatMarketTime';
import { isSameId } from '@/base/helpers/ids';
import { goBackOrHome } from '@/base/navigation/home';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { RenderProfileDetails } from '@/components/headers/RenderProfileDetails';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { Screen } from '@/components/screen/Screen';
import { bookAgain } from '@/features/appointments/shared/bookAgain';
import { readAppointment } from '@/features/appointments/shared/readAppointment';
import type { CmsDoctorAttributes } from '@/features/doctors/data/types';
import { DoctorInfo } from '@/features/doctors/shared/cards/DoctorInfo';
import { Information } from '@/features/doctors/shared/Information';
import { toDoctorItem } from '@/features/doctors/shared/toDoctorItem';
import { lastFollowUpDay, getAppointmentMode } from '../logic/existingAppointment';
import { useBooking } from '../logic/useBooking';
import { useContinueBooking } from '../logic/useContinueBooking';
import { useReschedule } from '../logic/useReschedule';
import type { MoveParams } from '../params';
import { getExpiryBefore } from '../shared/insurance';
import { InsuranceBookingCard } from '../shared/InsuranceBookingCard';
import { isVideo } from '../shared/modes';
import { BookingFailures } from './BookingFailures';
import { BookingSection } from './BookingSection';
import { ChosenTime } from './ChosenTime';
import { ClinicCard } from './ClinicCard';
import { CompleteProfileButton } from './CompleteProfileButton';
import { ModeChoice } from './ModeChoice';
import { Obstacles } from './Obstacles';
import { TimeSlotSelection } from './TimeSlotSelection';

const ids = AutomationIds.RESCHEDULE_AND_FOLLOW_UP;

interface Props {
  /** The doctor, limited to the appointment's clinic and modes. */
  doctor: CmsDoctorAttributes;
  params: MoveParams;
}

/** Moves an appointment, or books its follow-up, with the same doctor, place and patient. */
export function MoveAppointment({ doctor, params }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { appoinmentData: appointment, isFollowup } = params;
  const patient = getParticipant(appointment, 'Patient');
  const booking = useBooking(
    doctor,
    {
      profileId: patient?.reference ?? params.profileId,
      // The other services may not know the patient's id in this visit, and moving the visit doesn't need them.
      patientName: isFollowup ? patient?.display : undefined,
      selectedConsultation: getAppointmentMode(appointment),
    },
    isFollowup ? lastFollowUpDay(appointment) : undefined,
  );
  const nextStep = useContinueBooking(booking, { followUpOf: appointment });
  const reschedule = useReschedule(booking, params);
  const { mode, modes, clinic, chosenTime } = booking;
  const failure = isFollowup ? nextStep.failure : reschedule.failure;
  const isInsured = getExtension(appointment.extension, 'payerType') === PAYER_TYPE.INSURANCE.key;
  const card = booking.insurance.cards.find(({ resource }) =>
    isSameId(resource.id, getExtension(appointment.extension, 'insuranceId')),
  );
  // The checkout of a follow-up says this itself.
  const endsOn =
    isInsured && !isFollowup
      ? getExpiryBefore(card, chosenTime?.slotData.selectedResource.startTime)
      : undefined;

  return (
    <BookingFailures failure={failure} booking={booking} nextStep={isFollowup ? nextStep : reschedule}>
      <Screen
        style={styles.content}
        header={
          <WithIconsContainer
            title={t(isFollowup ? 'Booking.followUp' : 'BookAppointment.rescheduleAppointment')}
            handleNavigation={goBackOrHome}
          />
        }
        footer={
          <>
            {isFollowup && <Obstacles booking={booking} nextStep={nextStep} />}
            <View {...renderAutomationIDs(ids.SELECTED_SLOT_BOTTOM_VW)}>
              <ChosenTime chosenTime={chosenTime} />
            </View>
            {endsOn && <InsuranceBookingCard info={t('Reschedule.insuranceEnds', { date: endsOn })} />}
            <View {...renderAutomationIDs(ids.CONFIRM_APPOINTMENT_VW)}>
              {isFollowup && booking.person.needsCompleting ? (
                <CompleteProfileButton person={booking.person} referrer="Follow up" />
              ) : (
                <ThemedSubmitButton
                  title={t('BookAppointment.ConfirmAppointment')}
                  disabled={isFollowup ? !nextStep.canContinue : !reschedule.canMove}
                  onPress={isFollowup ? nextStep.continueBooking : reschedule.move}
                />
              )}
            </View>
          </>
        }
      >
        <RenderProfileDetails selectedProfile={{ resource: booking.person.patient }} name={patient?.display}>
          {!isFollowup && (
            <Text style={styles.time}>
              {t('Reschedule.currentTime', {
                time: formatMarketTime(appointment.start, DATE_FORMATTER.dddDDMMMYYYYhhmmA),
              })}
            </Text>
          )}
        </RenderProfileDetails>
        <View {...renderAutomationIDs(ids.DOCTOR_DETAIL_VIEW)}>
          <DoctorInfo doctor={toDoctorItem(doctor)} />
        </View>
        <View {...renderAutomationIDs(ids.CONSULTATION_TYPE_VIEW)}>
          <ModeChoice
            isFixed
            modes={modes}
            mode={mode}
            onChoose={newMode => {
              nextStep.closeFailure();
              booking.setMode(newMode);
            }}
          />
        </View>
        {clinic && !isVideo(mode) && (
          <View {...renderAutomationIDs(ids.FACILITY_VW)}>
            <ClinicCard clinics={[clinic]} clinic={clinic} />
          </View>
        )}
        <View {...renderAutomationIDs(ids.SLOT_SELECTION_VIEW)}>
          <BookingSection isBare title={t('BookAppointment.pleaseSelectSlot')}>
            <TimeSlotSelection booking={booking} />
          </BookingSection>
        </View>
        {isFollowup && (
          <ThemedSubmitButton
            type="secondary_L"
            title={t('Booking.laterAppointment')}
            onPress={() => bookAgain(readAppointment(appointment))}
          />
        )}
        <View {...renderAutomationIDs(ids.INFORMATION_VIEW)}>
          <Information doctor={doctor} />
        </View>
      </Screen>
    </BookingFailures>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { gap: 20 },
    time: { ...typography.content_regular, color: text.text_body },
  });
