/*
 * Shows a short note on a coloured card, with an optional title above the text.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '@/components/automation/automationIds';
import { renderAutomationIDs } from '@/components/automation/ids';

/**
 * The ids stay the same whatever the note says, so automated tests can find the card by them but
 * can't tell its messages apart.
 */
const { NO_INSURANCE_COVERAGE_TITLE, NO_INSURANCE_COVERAGE_INFO } = AutomationIds.CHECKOUT;

interface Props {
  /**
   * An empty title counts as missing. The `!!` turns it into false, because React Native expects
   * strings to be inside a Text.
   */
  title?: string;
  info: string;
}

/** A note about the patient's insurance for this visit. */
export function InsuranceBookingCard({ title, info }: Props) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.card}>
      {!!title && (
        <Text style={styles.title} {...renderAutomationIDs(NO_INSURANCE_COVERAGE_TITLE)}>
          {title}
        </Text>
      )}
      <Text style={styles.info} {...renderAutomationIDs(NO_INSURANCE_COVERAGE_INFO)}>
        {info}
      </Text>
    </View>
  );
}

/**
 * The gap has an effect only when there is a title, as a single child has no neighbour.
 */
const Styles = ({ colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 4, padding: 12, borderRadius: 8, backgroundColor: colors.status_alert_50 },
    title: { ...typography.content_bold, color: text.text_heading },
    info: { ...typography.content_regular, color: text.text_body },
  });
