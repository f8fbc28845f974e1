import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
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
import { gaEventDocumentView } from '@/base/analytics/events/documentViews';
import type { ReportParams } from '../params';
import { ReportDocuments } from './ReportDocuments';
import { ReportFacts } from './ReportFacts';
import { ReportHeader } from './ReportHeader';

const { RECORDS_LAB, RECORDS_PAGE } = GA_MY_RECORDS;
const touchPoint = {
  flag: FLAGSMITH_FLAGS.HOME_CARE_APP_HEALTH_PROFILE,
  keys: [FLAG_KEYS.TOUCHPOINTSENABLE, 'reports'],
};

/** The link looks first whether its person has a health profile, and else begins one. */
const openProfile = () =>
  void openDeepLink(DEEPLINK_FROM.NORMAL, {
    link: 'onevelmo://health-profile/dashboard',
    navigationParams: RECORDS_LAB,
  });

/** What hospitals call a kind of report, and what people do. */
const names: Record<string, TextKey | undefined> = { LAB: 'Lab.labReports', RADIOLOGY: 'MyRecords.scan' };

/** A report from the medical records of the family. */
export function RecordReport({ params }: { params: ReportParams }) {
  const t = useText();
  const { navigate } = useNavigation();
  const { encounterId = '', participantId = '', userProfile, data } = params;
  const [times, setTimes] = useState(0);
  const read = useRecord({ encounterId, patientId: userProfile?.resource.id }, entries => {
    setTimes(count => count + 1);
    return readReport(entries);
  });
  const report = read.data;
  const hasInvitation = useEndFlagObject(touchPoint) === true;
  useEffect(() => {
    if (report) gaEventDocumentView(report, params);
  }, [report?.about.encounter_id]);
  const title = reportTitle(t, data);
  // The record itself has no photo, and may know its patient by another id than the family does.
  const patientId = userProfile?.resource.id ?? report?.patient?.id;
  const patient = report?.patient && { ...userProfile?.resource, ...report.patient, id: patientId };
  return (
    <Screen
      style={styles.content}
      header={<ReportHeader title={title} address={report?.documents[0]} onBack={goBackOrHome} />}
      footer={
        report && (
          <ThemedSubmitButton
            title={t('Prescription.BookConsultation')}
            onPress={() =>
              navigate('DoctorBookAppointment', {
                id: participantId || report.about.doctor_id,
                profileId: patientId,
              })
            }
          />
        )
      }
    >
      <QueryBody query={read}>
        {({ dates, kinds, documents }) => (
          <>
            {hasInvitation && (
              <View style={styles.invitation}>
                <ConsultTouchPoint
                  patientId={patientId}
                  place={RECORDS_LAB}
                  pageType={RECORDS_PAGE}
                  onOpen={openProfile}
                />
              </View>
            )}
            <ReportFacts
              lines={[
                ...dates.map(date => formatDate(date, DATE_FORMATTER.ddmmmmyyyy)),
                // The programme's reports stand in the record of a consultation, which isn't theirs to tell.
                ...(kinds.length ? kinds : ['LAB']).map(kind => {
                  const name = names[kind.toUpperCase()];
                  return name ? t(name) : `${kind} ${t('Prescription.ReportsExtension')}`;
                }),
              ]}
              patient={patient}
            />
            <ReportDocuments times={times} addresses={documents} title={title} />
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
