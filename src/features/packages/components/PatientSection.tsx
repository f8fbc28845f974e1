import type { Patient } from 'fhir/r4';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ProfileMessage } from '@/components/cards/ProfileMessage';
import { PatientPicker } from '@/features/person/shared/PatientPicker';
import { statusMessage } from '@/features/person/shared/profileStatus';
import { isProfileIncomplete } from '@/server/session/profileEntry';

interface Props {
  patient?: Patient;
  onChoose: (patient: Patient) => void;
  /** The name of the screen in reports. */
  screenName: string;
  referrerPage?: string;
}

/** The patient of a package, with a note if the hospital needs more information about the patient. */
export function PatientSection({ patient, onChoose, screenName, referrerPage }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const message = statusMessage(patient);
  return (
    <View style={styles.section}>
      {!!message && <ProfileMessage message={message} />}
      {patient && isProfileIncomplete({ resource: patient }) && (
        <Text style={styles.note} {...renderAutomationIDs('incomplete_Profile_Text')}>
          {t('PackageCheckout.incomplete')}
        </Text>
      )}
      <PatientPicker
        label={t('servicePageCheckout.patientDetails.title')}
        patient={patient}
        onChoose={onChoose}
        addMemberContext={{
          isFromBookingFlow: true,
          analyticsData: { screenName, pageType: 'package page', referrer_page: referrerPage },
        }}
      />
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 8 },
    note: { ...typography.content_regular, color: text.caution_action },
  });
