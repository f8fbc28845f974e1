import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { familyMemberById } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { RenderProfileDetails } from '@/components/headers/RenderProfileDetails';
import { withTextDirection } from '@/features/places/shared/addressText';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

interface Props {
  customerId?: string;
  /** The name in the booking, for a patient who is no longer in the account. */
  name?: string;
  address?: string;
}

/** The patient who is visited, and the address. */
export function CarePatient({ customerId, name, address }: Props) {
  const t = useText();
  const patient = useSelector(familyMemberById(customerId));
  const styles = Styles(useTokenizedTheme());
  return (
    <SensitiveView style={styles.card}>
      <RenderProfileDetails selectedProfile={{ resource: patient }} name={name} />
      {!!address && (
        <View>
          <Text style={styles.label}>{t('CareVisit.address')}</Text>
          <Text style={styles.address}>{withTextDirection(address)}</Text>
        </View>
      )}
    </SensitiveView>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 12, padding: 16, borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
    label: { ...typography.footer_medium, color: text.text_body },
    address: { ...typography.content_regular, color: text.text_heading },
  });
