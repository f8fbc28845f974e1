import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { useSelector } from 'react-redux';
import { createEvent } from '@/base/analytics/events';
import { GA_QUICK_BOOKING } from '@/base/analytics/names/bookingEvents';
import { goBackOrHome } from '@/base/navigation/home';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useScreenCallback } from '@/base/navigation/useScreenCallback';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { CompleteProfilePopup } from '@/components/cards/CompleteProfilePopup';
import { WithIconsContainer } from '@/components/headers/WithIconsContainer';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { SectionError } from '@/components/screen/SectionError';
import { getAllSpecialityList } from '@/features/doctors/data/doctors';
import type { SpecialityItem } from '@/features/doctors/data/types';
import { getSpecialityName } from '@/features/doctors/shared/getSpecialityName';
import { parseModes } from '@/features/doctors/shared/parseModes';
import { PatientPicker } from '@/features/person/shared/PatientPicker';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { ModeChoice } from '../../components/ModeChoice';
import { Obstacle } from '../../components/Obstacle';
import { Obstacles } from '../../components/Obstacles';
import { useBookingPatient } from '../../logic/useBookingPatient';
import { useCompleteProfile } from '../../logic/useCompleteProfile';
import { usePediatricianActions } from '../../logic/usePediatricianActions';
import { getGuestMessage, noMemberMessage } from '../../shared/eligibility';
import { toMode } from '../../shared/modes';
import { PayerChoice } from '../components/PayerChoice';
import { SpecialityGrid } from '../components/SpecialityGrid';
import { usePayerChoice } from '../logic/usePayerChoice';

const modes = parseModes('BOTH');
/** The names of the modes in analytics events. */
const reportedModes = { 'In-Person': 'In-Person Consultation', Online: 'Video Consultation' };
/** This screen books nothing, so no booking can fail here. */
const noFailure = { failure: undefined, closeFailure() {} };

/** The first step of a quick booking: speciality, patient and mode. The list of the soonest doctors follows. */
export function QuickBooking() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const [speciality, setSpeciality] = useRestorableState<SpecialityItem>('speciality');
  const [mode, setMode] = useRestorableState('mode', toMode());
  const selectedSpeciality = { primarySpeciality: speciality?.name };
  const person = useBookingPatient(selectedSpeciality);
  const { isGuest, patient, choose, eligible, obstacle } = person;
  const onPatient = useScreenCallback('patient', choose);
  const pediatricianActions = usePediatricianActions(person.tooYoungChildren);
  const completeProfile = useCompleteProfile(person, 'Quick Booking');
  const [isProfilePopupOpen, setIsProfilePopupOpen] = useState(false);
  const [isSpecialityMissing, setIsSpecialityMissing] = useState(false);
  const payer = usePayerChoice(patient?.id);
  // Shows two rows of the most popular specialities.
  const { width, fontScale } = useWindowDimensions();
  const columns = width / fontScale > 375 ? 4 : 3;
  const { userId } = useSelector(signedInAccount);
  const specialities = useQuery({ patientId: userId || undefined, pageSize: columns * 2 }, params =>
    sendRequest(getAllSpecialityList, { params }),
  );
  // The age and gender of guests aren't known. They only read for whom the speciality is, and can continue.
  const warning = isGuest && getGuestMessage(selectedSpeciality);

  function findDoctors() {
    setIsProfilePopupOpen(false);
    if (!speciality) return setIsSpecialityMissing(true);
    const { name } = speciality;
    void createEvent(GA_QUICK_BOOKING.QUICK_BOOKING_STEP_1, {
      referrer_page: GA_QUICK_BOOKING.HOME_BANNER,
      speciality: name,
      appointment_type: reportedModes[mode.value],
      payment_method: payer.type.key,
      ...(payer.isInsured && { insurance_provider: payer.insurer ?? '' }),
    });
    navigate('QuickBookingDoctorList', {
      specialityName: name,
      title: getSpecialityName(speciality),
      appointmentMode: mode.value,
      profileId: patient?.id,
      onPatient,
      paysThemselves: payer.canChoose && !payer.isInsured,
    });
  }

  return (
    <Screen
      style={styles.content}
      header={<WithIconsContainer title={t('quickBooking.title')} handleNavigation={goBackOrHome} />}
      footer={
        <>
          {!!warning && <Obstacle message={warning} />}
          {obstacle && <Obstacles booking={{ person }} nextStep={noFailure} />}
          {isSpecialityMissing && !speciality && <Obstacle message={t('quickBooking.specialityMissing')} />}
          <ThemedSubmitButton
            title={t('quickBooking.Continue')}
            disabled={!!obstacle}
            onPress={() =>
              speciality && person.needsCompleting ? setIsProfilePopupOpen(true) : findDoctors()
            }
          />
        </>
      }
    >
      <QueryBody
        query={{
          ...specialities,
          refetch() {
            specialities.refetch();
            payer.refetch();
          },
        }}
      >
        {({ data = [] }) => (
          <>
            <Text accessibilityRole="header" style={styles.title}>
              {t('quickBooking.speciality')}
            </Text>
            <SpecialityGrid
              specialities={data}
              columns={columns}
              selectedSpeciality={speciality}
              onChoose={setSpeciality}
              onSeeAll={() => navigate('AllSpeciality', { onChoose: setSpeciality })}
            />
            {patient && (
              <View {...renderAutomationIDs(AutomationIds.QUICK_BOOK_SELECTION.PROFILE_VIEW)}>
                <PatientPicker
                  label={t('quickBooking.Patient')}
                  patient={patient}
                  eligible={speciality && eligible}
                  otherActions={pediatricianActions}
                  emptyTexts={speciality && noMemberMessage(selectedSpeciality)}
                  addMemberContext={{ isFromBookingFlow: true }}
                  onChoose={choose}
                />
              </View>
            )}
            <ModeChoice title={t('quickBooking.mode')} modes={modes} mode={mode} onChoose={setMode} />
            {payer.error ? (
              <SectionError
                message={t('BookAppointment.cardsNotLoaded')}
                isLoading={payer.isFetching}
                onRetry={payer.refetch}
              />
            ) : (
              <PayerChoice payer={payer} />
            )}
          </>
        )}
      </QueryBody>
      <CompleteProfilePopup
        isvisible={isProfilePopupOpen}
        onClose={() => setIsProfilePopupOpen(false)}
        onPressSubmit={() => {
          setIsProfilePopupOpen(false);
          completeProfile();
        }}
        onPressSkip={findDoctors}
      />
    </Screen>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { gap: 20 },
    title: { ...typography.subhead_bold, color: text.text_heading },
  });
