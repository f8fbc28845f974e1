import type { Patient } from 'fhir/r4';
import { StyleSheet, Text, View } from 'react-native';
import { capitalizeName } from '@/base/helpers/capitals';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ProfilePicture } from '@/components/cards/ProfilePicture';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

/** Whom a package is for. */
export function PatientLine({ patient, name }: { patient?: Patient; name?: string }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <SensitiveView>
      <View style={styles.line}>
        <ProfilePicture patient={patient} size={44} />
        <View style={styles.texts}>
          <Text style={styles.label} {...renderAutomationIDs('patient_Text')}>
            {t('servicePageCheckout.patientDetails.patientTitle')}
          </Text>
          <Text style={styles.name} {...renderAutomationIDs('name_Text')}>
            {capitalizeName(patient?.name?.[0]?.text ?? name)}
          </Text>
        </View>
      </View>
    </SensitiveView>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    texts: { flex: 1 },
    label: { ...typography.content_regular, color: text.text_body },
    name: { ...typography.subhead_bold, color: text.text_heading },
  });
