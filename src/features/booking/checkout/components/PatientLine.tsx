import type { Patient } from 'fhir/r4';
import { StyleSheet, Text, View } from 'react-native';
import { USER_PROFILE_STATUS } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ProfilePicture } from '@/components/cards/ProfilePicture';
import { ProfileStatusTag } from '@/components/status/ProfileStatusTag';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

/** For whom a booking is. */
export function PatientLine({ patient }: { patient?: Patient }) {
  const t = useText();
  const status = getExtension(patient?.extension, 'status')?.toLowerCase();
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.line}>
      <SensitiveView>
        <ProfilePicture patient={patient} size={40} />
      </SensitiveView>
      <View style={styles.texts}>
        <Text style={styles.label}>{t('quickBooking.Patient')}</Text>
        <SensitiveView>
          <Text style={styles.name} {...renderAutomationIDs('patient_name')}>
            {patient?.name?.[0]?.text}
          </Text>
        </SensitiveView>
        {status === USER_PROFILE_STATUS.VERIFICATION_PENDING && <ProfileStatusTag status={status} />}
      </View>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    texts: { flex: 1 },
    label: { ...typography.footer_medium, color: text.text_body },
    name: { ...typography.content_bold, color: text.text_heading },
  });
