/*
 * Maps a tenure value to a tag with text, picture and colours. There are two appearances: the
 * legend value gets its own, and any other value gets that of an icon, so callers must leave the
 * label out for a doctor without tenure.
 */
import { StyleSheet } from 'react-native';
import { tenureLabels } from '@/base/constants/doctors';
import { DoctorImages } from '@/base/pictures/doctorImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { Tag } from '@/components/status/Tag';

/**
 * Shared with Tenure, whose button names the label it explains by the same text.
 */
export const getTenureTextKey = (tenure: string) =>
  tenure === tenureLabels.legend ? 'Tenure.legend' : 'Tenure.icon';

/** Says that a doctor has worked for the group for many years. The longest-serving doctors are called legends. */
export function TenureLabel({ tenure, imageID }: { tenure: string; imageID?: string }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // An exact comparison: a different spelling or case counts as not a legend.
  const isLegend = tenure === tenureLabels.legend;
  return (
    <Tag
      text={t(getTenureTextKey(tenure))}
      leftImage={isLegend ? DoctorImages.LEGEND : DoctorImages.ICON}
      style={[styles.tag, isLegend && styles.legend]}
      textStyle={styles.text}
      imageStyle={styles.sign}
      imageID={imageID ?? tenure + ZekoAutomationIds.DOCTOR_TENURE_LABEL.LABEL_IMAGE}
    />
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    tag: { gap: 4, backgroundColor: surface.surface_primary_lighter },
    legend: { backgroundColor: surface.surface_loyalty_light },
    text: { ...typography.caption_bold, color: text.text_heading },
    sign: { width: 14, height: 14 },
  });
