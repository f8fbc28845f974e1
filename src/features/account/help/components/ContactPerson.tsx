/*
 * Shows a person's picture beside their name and e-mail address, for reading only. The picture
 * comes from the form's holder, the two texts from its fields, so the texts follow the form's
 * current values. All of it is inside the view for sensitive content in session recordings.
 */
import { StyleSheet, Text, View } from 'react-native';
import { capitalizeName } from '@/base/helpers/capitals';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ProfilePicture } from '@/components/cards/ProfilePicture';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { ContactForm } from '../logic/useContactForm';

/** The user's name and e-mail address, as the service desk receives them. */
export function ContactPerson({ form: { holder, fields } }: { form: ContactForm }) {
  const styles = Styles(useTokenizedTheme());
  return (
    <SensitiveView>
      <View style={styles.row}>
        <ProfilePicture patient={holder} size={48} />
        <View style={styles.texts}>
          <Text style={styles.name}>{capitalizeName(fields.name)}</Text>
          <Text style={styles.email}>{fields.email}</Text>
        </View>
      </View>
    </SensitiveView>
  );
}

/**
 * The texts take the width that the picture leaves, so long ones stay inside the row.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    texts: { flex: 1, gap: 2 },
    name: { ...typography.subhead_bold, color: text.text_heading },
    email: { ...typography.content_regular, color: text.text_body },
  });
