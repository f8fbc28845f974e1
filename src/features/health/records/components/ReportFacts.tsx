/*
 * Shows the patient with picture and name, if a name is known, next to the lines with the dates
 * and kinds of a report. The name decides the layout: without it the patient's block is left out
 * and the lines take the whole width. Everything is inside a SensitiveView because it identifies a
 * person and their examinations.
 */
import type { Patient } from 'fhir/r4';
import { StyleSheet, Text, View } from 'react-native';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { TextWithAutomationId } from '@/components/automation/TextWithAutomationId';
import { ProfilePicture } from '@/components/cards/ProfilePicture';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

interface Props {
  /** The dates and kinds, one on each line. */
  lines: readonly string[];
  /** Has the id of the patient's profile. Missing if the record names no patient. */
  patient?: Patient;
}

/** The dates, the kind and the patient of a report. */
export function ReportFacts({ lines, patient }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const getFamilyMemberName = useFamilyMemberName();
  // Only the first name in the record is used, and only its full text. A patient without one is
  // passed on with an empty name, and an empty result hides the patient's block.
  const name = getFamilyMemberName({ id: patient?.id, name: patient?.name?.[0]?.text ?? '' });
  return (
    <SensitiveView style={styles.facts}>
      {!!name && (
        <View style={styles.patient}>
          <ProfilePicture patient={patient} size={50} />
          <View style={styles.texts}>
            <Text style={styles.small}>{t('Prescription.PatientName')}</Text>
            <Text style={styles.name}>{name}</Text>
          </View>
        </View>
      )}
      <View style={!name && styles.texts}>
        {lines.map((line, index) => (
          <TextWithAutomationId key={index} style={styles.small}>
            {line}
          </TextWithAutomationId>
        ))}
      </View>
    </SensitiveView>
  );
}

/**
 * The row wraps, so the lines move below the patient if both don't fit side by side. With a name,
 * only the patient's block grows; the lines keep their natural width.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    facts: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      gap: 12,
      padding: 16,
      borderBottomWidth: 1,
      borderBottomColor: border.border_default,
    },
    patient: { flexGrow: 1, flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
    texts: { flex: 1, gap: 2 },
    small: { ...typography.content_regular, color: text.text_body },
    name: { ...typography.subhead_bold, color: text.text_heading },
  });
