import type { Patient } from 'fhir/r4';
import { StyleSheet, Text, View } from 'react-native';
import { capitalizeName } from '@/base/helpers/capitals';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ProfilePicture } from '@/components/cards/ProfilePicture';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

interface Props {
  patient?: Patient;
  /** As the booking has it, where the account doesn't know this person any more. */
  name?: string;
  address?: string;
}

/** Who is visited, and where. */
export function CarePatient({ patient, name, address }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <SensitiveView style={styles.card}>
      <View style={styles.line}>
        <ProfilePicture patient={patient} size={44} />
        <View style={styles.texts}>
          <Text style={styles.label}>{t('UserCard.patient')}</Text>
          <Text style={styles.name}>{capitalizeName(patient?.name?.[0]?.text ?? name)}</Text>
        </View>
      </View>
      {!!address && (
        <View>
          <Text style={styles.label}>{t('CareVisit.address')}</Text>
          <Text style={styles.address}>{address}</Text>
        </View>
      )}
    </SensitiveView>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 12, padding: 16, borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
    line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    texts: { flex: 1 },
    label: { ...typography.footer_medium, color: text.text_body },
    name: { ...typography.subhead_bold, color: text.text_heading },
    address: { ...typography.content_regular, color: text.text_heading },
  });
