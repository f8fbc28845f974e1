import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { Tag } from '@/components/status/Tag';

/** Marks items that belong to the programme for people with a chronic illness. */
export function ChronicDiseaseProgramLabel() {
  const t = useText();
  const { colors, text, typography } = useTokenizedTheme();
  return (
    <Tag
      text={t('CDM.chronicDiseaseProgramText')}
      numberOfLines={2}
      testID="Chronic_Disease_Program"
      style={{ backgroundColor: colors.status_success_50 }}
      textStyle={{ ...typography.footer_bold, color: text.text_heading }}
    />
  );
}
