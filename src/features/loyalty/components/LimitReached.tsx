/*
 * Shows a fixed, translated notice in a coloured box; it takes no props, so the parent decides
 * when the limit is reached.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';

/** Explains that the maximum number of friends has used the code. */
export function LimitReached() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <View
      style={styles.box}
      {...renderAutomationIDs(PharmacyAutomationIds.REFERRALS.LIMIT_REACHED_DISCLAIMER)}
    >
      <Text style={styles.text}>{t('ReferralLanding.limitReached')}</Text>
    </View>
  );
}

/**
 * The colours come from the theme that is passed in, so the box and its text change together with
 * it.
 */
const Styles = ({ colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    box: { padding: 12, borderRadius: 12, backgroundColor: colors.status_alert_50 },
    text: { ...typography.content_regular, color: text.text_heading },
  });
