/*
 * Shows a bottom sheet with a title, a description and one dashed box per tier. Each box joins the
 * label that the doctor cards show with a sentence ending in the number of years. The content
 * doesn't depend on the doctor whose button was pressed; the parent controls visibility and
 * closing.
 */
import { StyleSheet, Text, View } from 'react-native';
import { tenureLabels } from '@/base/constants/doctors';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { TenureLabel } from '@/features/doctors/shared/cards/TenureLabel';

const ids = ZekoAutomationIds.DOCTOR_TENURE_LABEL;

/**
 * Rendered in this order, legends first. tenure picks the label, serves as the React key and
 * starts the automation ID of the label's picture, so it must be unique; years goes into the
 * translated text. A third tier would also need its own case in TenureLabel, which renders
 * everything except legend as icon.
 */
const tiers = [
  { tenure: tenureLabels.legend, years: 20 },
  { tenure: tenureLabels.icon, years: 15 },
];

/** Explains the labels of long-standing doctors. */
export function TenureSheet({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <BottomModal visible={visible} onClose={onClose} displayCloseButton customPadding={styles.sheet}>
      <OverlayTitle style={styles.title} {...renderAutomationIDs(ids.DEDICATED_TITLE)}>
        {t('DoctorListing.dedicatedDoctors')}
      </OverlayTitle>
      <Text style={styles.text} {...renderAutomationIDs(ids.DEDICATED_DESCRIPTION)}>
        {t('DoctorListing.dedicatedDoctorsDescription')}
      </Text>
      {tiers.map(({ tenure, years }) => (
        <View key={tenure} style={styles.tier}>
          <TenureLabel tenure={tenure} imageID={tenure + ids.MODAL_LABEL_IMAGE} />
          <Text style={styles.text} {...renderAutomationIDs(ids.SUB_DESCRIPTION)}>
            {t('DoctorListing.dedicatedDoctorSubDescription')}
            <Text style={styles.years} {...renderAutomationIDs(years + ids.MODAL_LABEL_IMAGE)}>
              {t('DoctorListing.dedicatedDoctorYears', { years })}
            </Text>
            .
          </Text>
        </View>
      ))}
    </BottomModal>
  );
}

/**
 * The years are a Text nested in the sentence, so they inherit its style and override just the
 * font and colour.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    sheet: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    tier: {
      gap: 12,
      padding: 16,
      borderWidth: 2,
      borderStyle: 'dashed',
      borderRadius: 12,
      borderColor: border.border_default,
    },
    years: { ...typography.content_bold, color: text.text_highlight_primary },
  });
