import type { Patient } from 'fhir/r4';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { capitalizeName } from '@/base/helpers/capitals';
import { getExtension } from '@/base/helpers/fhir';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ProfilePicture } from '@/components/cards/ProfilePicture';
import { ProfileStatusTag } from '@/components/status/ProfileStatusTag';

interface Props {
  patient: Patient;
  /** By default the status in the patient's record. */
  status?: string;
  hasPicture?: boolean;
  hasStatus?: boolean;
  /** For pages whose automation ids differ from the usual ones. */
  automationIds?: { picture: string; name: string; status: string; statusText: string };
  /** Shown below the name. */
  children?: ReactNode;
}

/** The picture, name and status of a profile. */
export function ProfileHeader({
  patient,
  status = getExtension(patient.extension, 'status'),
  hasPicture = true,
  hasStatus = true,
  automationIds,
  children,
}: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.card}>
      {hasStatus && (
        <View style={styles.tag}>
          <ProfileStatusTag
            status={status}
            ids={automationIds && { image: automationIds.status, text: automationIds.statusText }}
          />
        </View>
      )}
      <View style={styles.person}>
        {hasPicture && (
          <View {...renderAutomationIDs(automationIds?.picture)}>
            <ProfilePicture patient={patient} size={64} />
          </View>
        )}
        <View style={styles.texts}>
          <Text accessibilityRole="header" style={styles.name} {...renderAutomationIDs(automationIds?.name)}>
            {capitalizeName(patient.name?.[0]?.text)}
          </Text>
          {children}
        </View>
      </View>
    </View>
  );
}

/** A line below the name. */
export function ProfileHeaderLine({ id, children }: { id?: string; children: ReactNode }) {
  const { line } = Styles(useTokenizedTheme());
  return (
    <Text style={line} {...renderAutomationIDs(id)}>
      {children}
    </Text>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { overflow: 'hidden', borderRadius: 16, backgroundColor: surface.surface_primary_lighter },
    tag: { flexDirection: 'row' },
    person: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16 },
    texts: { flex: 1, gap: 4 },
    name: { ...typography.title_bold, color: text.text_heading },
    line: { ...typography.content_regular, color: text.text_body },
  });
