/*
 * Renders a row with an icon, two lines of text and an arrow, which as a whole is a single button.
 * Pressing it navigates to `DocumentsList` and hands over the complete appointment, so the row
 * itself loads nothing and doesn't know whether there are documents.
 */
import { useNavigation } from '@react-navigation/native';
import type { Appointment } from 'fhir/r4';
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { mirroredInRTL } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { UploadDocumentsIcons } from '@/features/documents/shared/pictures';

/**
 * Created once for the module, so that each render passes the same picture instead of a new one.
 */
const Indicator = mirroredInRTL(CommonImages.IC_RIGHT_INDICATOR);

/** Opens the documents that the patient of an appointment shows the doctor. */
export function DocumentsLink({ appointment }: { appointment: Appointment }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // The route parameter below is called `appoitmentDetail`. That spelling is the key under which
  // the opened screen receives the appointment, so it can't be changed here alone.
  const { navigate } = useNavigation();
  return (
    <Press
      onPress={() => navigate('DocumentsList', { appoitmentDetail: appointment })}
      pressedOpacity={0.6}
      style={styles.row}
    >
      <Graphic source={UploadDocumentsIcons.MEDICAL_FILE} style={styles.icon} />
      <View style={styles.texts}>
        <Text style={styles.title}>{t('DocumentUpload.forTheDoctor')}</Text>
        <Text style={styles.hint}>{t('DocumentUpload.whatToShow')}</Text>
      </View>
      <Graphic source={Indicator} style={styles.icon} />
    </Press>
  );
}

/**
 * The texts take the width between the two icons, which keeps the arrow at the end of the row.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
    },
    icon: { width: 20, height: 20 },
    texts: { flex: 1, gap: 2 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    hint: { ...typography.content_regular, color: text.text_body },
  });
