/*
 * Shows one visit as a row with the doctor, and below it a button for each record that can be
 * opened. The row leads to the details of the appointment and depends on `appointmentQmxId`; the
 * buttons lead to the record screens and depend on `prescriptionId`, so either part can work
 * without the other. The `records` table ties each route to its label and its own parameters, and
 * its keys are the names of the routes.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { RECORD_TYPE } from '@/base/constants/records';
import { isRoute } from '@/base/navigation/ref';
import { getLocalizedText, useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { DoctorPhoto } from '@/features/doctors/shared/DoctorPhoto';
import type { ProgrammeVisit } from '../data/programme';

const VIDEO = 'Video Consultation';

/** The screens that show the prescription and the lab results of a visit. */
const records = {
  PrescriptionDetails: {
    label: 'CareProgramme.prescription',
    // This is a function so that the text is looked up on each press, in the language of that
    // moment, and not once when the module loads.
    params: () => ({
      data: getLocalizedText('Prescription.prescriptionDetails'),
      chips: RECORD_TYPE.PRESCRIPTION,
    }),
  },
  ReportsView: {
    label: 'CareProgramme.labResults',
    params: () => ({ data: 'Lab Results', isCDPRecord: true, chips: RECORD_TYPE.LAB_REPORT }),
  },
} as const;

/** A consultation of the programme, with buttons for its prescription and lab results. */
export function VisitCard({ visit, time }: { visit: ProgrammeVisit; time: string }) {
  // The defaults replace only undefined, so the navigation parameters below are strings even if
  // the server leaves these fields out.
  const { appointmentQmxId: id, doctorName = '', doctorImageMobile = '', speciality = '' } = visit;
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const navigation = useNavigation();

  // The assertion on `id` holds because the row is disabled when the visit has no id.
  const openVisit = () =>
    navigation.navigate('MyAppointmentsDetails', {
      id: id!,
      serviceType: VIDEO,
      doctorDetail: { doctorName, doctorImage: { uri: doctorImageMobile }, speciality },
    });
  // `prescriptionId` is present here, since the buttons that call this exist only for routes that
  // passed the filter below. The parameters from `records` come last: for `ReportsView` they add
  // `data`, `isCDPRecord` and `chips` to the common ones.
  const openRecord = (route: keyof typeof records) =>
    navigation.navigate(route, {
      encounterId: visit.prescriptionId!,
      participantId: '',
      Doctor_Name: doctorName,
      Speciality: speciality,
      Appointment_Mode: VIDEO,
      Hospital_Name: '',
      facilityType: 'Hospital',
      referrerPage: 'wellness plan',
      ...records[route].params(),
    });

  // Without a `prescriptionId` the list is empty, and the whole row of buttons is left out. With
  // one, only routes that `isRoute` accepts remain, in the order of the table.
  const availableRecords = (Object.keys(records) as (keyof typeof records)[]).filter(
    route => visit.prescriptionId && isRoute(route),
  );
  return (
    <View style={styles.card}>
      <Press disabled={!id} onPress={openVisit} pressedOpacity={0.6} style={styles.visit}>
        <DoctorPhoto source={doctorImageMobile} size={48} />
        <View style={styles.texts}>
          <Text style={styles.name}>{doctorName}</Text>
          <Text style={styles.speciality}>{speciality}</Text>
          {!!time && <Text style={styles.speciality}>{time}</Text>}
        </View>
      </Press>
      {availableRecords.length > 0 && (
        <View style={styles.ways}>
          {availableRecords.map(route => (
            <Press key={route} onPress={() => openRecord(route)} pressedOpacity={0.6} style={styles.way}>
              <Text style={styles.label}>{t(records[route].label)}</Text>
            </Press>
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * The start padding of 60 is the photo's 48 plus the gap of 12, which puts the record buttons in
 * line with the doctor's name.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 4, paddingVertical: 12, borderTopWidth: 1, borderTopColor: border.border_default },
    visit: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
    texts: { flex: 1, gap: 2 },
    name: { ...typography.subhead_bold, color: text.text_heading },
    speciality: { ...typography.content_regular, color: text.text_body },
    ways: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 24, paddingStart: 60 },
    way: { minHeight: 44, justifyContent: 'center' },
    label: { ...typography.content_bold, color: text.action },
  });
