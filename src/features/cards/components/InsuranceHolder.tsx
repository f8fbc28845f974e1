import type { Patient } from 'fhir/r4';
import { StyleSheet, Text, View } from 'react-native';
import { capitalizeName } from '@/base/helpers/capitals';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ProfilePicture } from '@/components/cards/ProfilePicture';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

/** The person whose insurance is being added. */
export function InsuranceHolder({ patient }: { patient: Patient }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const getFamilyMemberName = useFamilyMemberName();
  return (
    <SensitiveView style={styles.line}>
      <ProfilePicture patient={patient} size={44} />
      <View style={styles.texts}>
        <Text style={styles.label}>{t('AddInsurance.whose')}</Text>
        <Text style={styles.name}>
          {getFamilyMemberName({ id: patient.id, name: capitalizeName(patient.name?.[0]?.text) })}
        </Text>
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
