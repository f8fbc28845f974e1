/*
 * Shows one report of a family member: its dates, kinds, patient and documents, with a button to
 * book a consultation with the doctor. The route parameters give the visit and the patient's
 * profile, useRecord gets the entries of that visit, and readReport turns them into the values
 * that the parts below display. The parameters come first for the doctor and the patient's id, and
 * the record fills the gaps. A count of reads goes down to the document pictures, so that they are
 * mounted anew after each read.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { gaEventDocumentView } from '@/base/analytics/events/documentViews';
import { GA_MY_RECORDS } from '@/base/analytics/names/recordEvents';
import { DATE_FORMATTER } from '@/base/constants/app';
import { formatDate } from '@/base/helpers/datesLibrary';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { goBackOrHome } from '@/base/navigation/home';
import { useText, type TextKey } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { QueryBody } from '@/components/screen/QueryBody';
import { Screen } from '@/components/screen/Screen';
import { openDeepLink } from '@/server/links/openDeepLink';
import { DEEPLINK_FROM } from '@/server/links/origins';
import { ConsultTouchPoint } from '../../shared/ConsultTouchPoint';
import { useRecord } from '../../shared/useRecord';
import { readReport } from '../logic/readReport';
import { reportTitle } from '../logic/reportTitle';
import type { ReportParams } from '../params';
import { ReportDocuments } from './ReportDocuments';
import { ReportFacts } from './ReportFacts';
import { ReportHeader } from './ReportHeader';

const { RECORDS_LAB, RECORDS_PAGE } = GA_MY_RECORDS;
/**
 * The invitation depends on this one nested value of the flag. The object stands outside the
 * component, so it's the same one in every render.
 */
const touchPointFlag = {
  flag: FLAGSMITH_FLAGS.HOME_CARE_APP_HEALTH_PROFILE,
  keys: [FLAG_KEYS.TOUCHPOINTSENABLE, 'reports'],
};

/** The link first checks whether the user has a health profile. If not, it opens the page where they can begin one. */
const openProfile = () =>
  void openDeepLink(DEEPLINK_FROM.NORMAL, {
    link: 'onevelmo://health-profile/dashboard',
    navigationParams: RECORDS_LAB,
  });

/** The names of the kinds of reports, by the codes that hospitals use. */
const reportNames: Record<string, TextKey | undefined> = {
  LAB: 'Lab.labReports',
  RADIOLOGY: 'MyRecords.scan',
};

/** A report from the medical records of the family. */
export function RecordReport({ params }: { params: ReportParams }) {
  const t = useText();
  const { navigate } = useNavigation();
  // The empty defaults matter in the footer: an empty doctor id is falsy there, so the button
  // takes the id from the record instead.
  const { encounterId = '', participantId = '', userProfile, data } = params;
  const [readCount, setReadCount] = useState(0);
  // The callback counts before it converts the entries. The documents use the count as a key,
  // because a new result can arrive under an unchanged URL, which alone would leave the old
  // picture in place.
  const query = useRecord({ encounterId, patientId: userProfile?.resource.id }, entries => {
    setReadCount(count => count + 1);
    return readReport(entries);
  });
  // Until there is a report, the header gets no URL to download and the footer has no button.
  const report = query.data;
  // A strict comparison, so a missing flag or another kind of value hides the invitation.
  const hasInvitation = useEndFlagObject(touchPointFlag) === true;
  // Depends on the visit's id and not on the report object. Reading the same report again gives a
  // new object with the same id, and the view isn't counted twice.
  useEffect(() => {
    if (report) gaEventDocumentView(report, params);
  }, [report?.about.encounter_id]);
  const title = reportTitle(t, data);
  // The record has no photo, and its id of the patient may differ from the one in the family's profiles.
  const patientId = userProfile?.resource.id ?? report?.patient?.id;
  // The order of the spreads decides: the record's details replace those of the profile, and the
  // id comes last so that the profile's id wins over the record's. Without a patient in the record
  // this is undefined, even if there is a profile.
  const patient = report?.patient && { ...userProfile?.resource, ...report.patient, id: patientId };
  return (
    <Screen
      style={styles.content}
      header={<ReportHeader title={title} url={report?.documents[0]} onBack={goBackOrHome} />}
      footer={
        report && (
          <ThemedSubmitButton
            title={t('Prescription.BookConsultation')}
            onPress={() =>
              navigate('DoctorBookAppointment', {
                id: participantId || report.about.doctor_id,
                previousDoctor: {
                  name: params.Doctor_Name || report.about.doctor_name,
                  speciality: params.Speciality ?? '',
                },
                profileId: patientId,
              })
            }
          />
        )
      }
    >
      <QueryBody query={query}>
        {({ dates, kinds, documents }) => (
          <>
            {hasInvitation && (
              <View style={styles.invitation}>
                <ConsultTouchPoint
                  patientId={patientId}
                  screenName={RECORDS_LAB}
                  pageType={RECORDS_PAGE}
                  onOpen={openProfile}
                />
              </View>
            )}
            <ReportFacts
              lines={[
                ...dates.map(date => formatDate(date, DATE_FORMATTER.ddmmmmyyyy)),
                // Reports of the care programme are in the record of a consultation, so they have no kind of their own.
                ...(kinds.length ? kinds : ['LAB']).map(kind => {
                  // Codes are compared in capitals, so "lab" and "LAB" get the same name.
                  const name = reportNames[kind.toUpperCase()];
                  // A code without a name of its own is shown as it is, followed by the translated
                  // word: "ECG" becomes "ECG" plus that text.
                  return name ? t(name) : `${kind} ${t('Prescription.ReportsExtension')}`;
                }),
              ]}
              patient={patient}
            />
            <ReportDocuments readCount={readCount} urls={documents} title={title} />
          </>
        )}
      </QueryBody>
    </Screen>
  );
}

const styles = StyleSheet.create({
  content: { padding: 0 },
  invitation: { paddingTop: 12, paddingHorizontal: 16 },
});
