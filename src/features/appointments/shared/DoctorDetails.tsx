import { StyleSheet, Text, View } from 'react-native';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { CommonImages } from '@/base/pictures/commonImages';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Graphic } from '@/components/images/Graphic';
import { joinLabels } from '@/components/visibility/joinLabels';
import { DoctorPhoto } from '@/features/doctors/shared/DoctorPhoto';
import { ChronicDiseaseProgramLabel } from '@/features/health/shared/ChronicDiseaseProgramLabel';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { AppointmentPeople } from './readAppointment';

interface Props {
  booking: AppointmentPeople;
  shouldShowPatientName?: boolean;
  shouldShowAddress?: boolean;
}

const ids = AutomationIds.MY_APPOINTMENT_CARD;

/** Shows the doctor, the patient and the clinic of a visit. */
export function DoctorDetails({ booking, shouldShowPatientName, shouldShowAddress }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const getFamilyMemberName = useFamilyMemberName();
  const { doctor, clinic, patient, isOnline } = booking;
  return (
    <View style={styles.row}>
      <View>
        <DoctorPhoto source={doctor.picture} size={48} id={ids.DOCTOR_IMAGE} />
        <Graphic
          source={isOnline ? DoctorImages.VIDEO_CONSULT : DoctorImages.IN_PERSON_CONSULT}
          style={styles.kind}
        />
      </View>
      <View style={styles.texts}>
        {!!doctor.speciality && (
          <Text style={styles.small} {...renderAutomationIDs(ids.SPECIALITY)}>
            {doctor.speciality}
          </Text>
        )}
        <Text style={styles.name} {...renderAutomationIDs(ids.DOCOTR_NAME)}>
          {doctor.name}
        </Text>
        {!!doctor.languages?.length && (
          <Text style={styles.small} {...renderAutomationIDs('doctor_language')}>
            {joinLabels(...doctor.languages)}
          </Text>
        )}
        {booking.isCDP && <ChronicDiseaseProgramLabel />}
        {shouldShowPatientName && !!patient?.name && (
          <SensitiveView>
            <Text style={styles.small} {...renderAutomationIDs(ids.PATIENT_NAME)}>
              {t('UserCard.patientWithName', { name: getFamilyMemberName(patient) })}
            </Text>
          </SensitiveView>
        )}
        {shouldShowAddress && !!clinic?.name && (
          <View style={styles.place}>
            <Graphic
              source={CommonImages.LOCATION}
              style={styles.pin}
              {...renderAutomationIDs(ids.ADDRESS_PIN_ICON)}
            />
            <Text
              numberOfLines={2}
              style={[styles.small, styles.placeName]}
              {...renderAutomationIDs(ids.ADDRESS)}
            >
              {clinic.name}
            </Text>
          </View>
        )}
      </View>
    </View>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: 12 },
    kind: {
      position: 'absolute',
      end: -4,
      top: 32,
      width: 20,
      height: 20,
      borderRadius: 10,
      backgroundColor: surface.surface_card,
    },
    texts: { flex: 1, gap: 2, justifyContent: 'center' },
    small: { ...typography.content_regular, color: text.text_body },
    name: { ...typography.subhead_bold, color: text.text_heading },
    place: { flexDirection: 'row', alignItems: 'center', gap: 4 },
    placeName: { flexShrink: 1 },
    pin: { width: 16, height: 16 },
  });
