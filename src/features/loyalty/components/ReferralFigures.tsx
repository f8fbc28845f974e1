/*
 * Shows two figures side by side in a gold box with a thin line between them: an amount of money
 * and a count. Both are turned into strings first, the amount with the user's currency, and then
 * go through the same local render function. A missing figure counts as 0, so the box keeps its
 * shape before any data is there.
 */
import { StyleSheet, Text, View } from 'react-native';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { useCurrency } from '@/components/money/useCurrency';
import type { Referrals } from '../data/referrals';

const { REFERRALS } = PharmacyAutomationIds;

/** The total reward for the user's invitations, and the number of friends who have placed an order. */
export function ReferralFigures({ totalEarn = 0, successfulReferral = 0 }: Referrals) {
  const t = useText();
  const currency = useCurrency();
  const styles = Styles(useTokenizedTheme());
  // Called as a plain function, not used as a component: a component declared in here would be a
  // new type on each render, and React would mount it again each time. The outer View is a single
  // element for screen readers and reads name before value, for example "Friends: 3", although the
  // value stands on top. The automation ID belongs to the value alone.
  const renderFigure = (value: string, name: string, id: string) => (
    <View accessible accessibilityLabel={`${name}: ${value}`} style={styles.figure}>
      <Text style={styles.value} {...renderAutomationIDs(id)}>
        {value}
      </Text>
      <Text style={styles.name}>{name}</Text>
    </View>
  );
  return (
    <View style={styles.figures}>
      {renderFigure(
        getPriceWithCurrency(totalEarn, currency),
        t('ReferralLanding.earned'),
        REFERRALS.REWARDS_EARNED_VALUE,
      )}
      <View style={styles.line} />
      {renderFigure(
        String(successfulReferral),
        t('ReferralLanding.friends'),
        REFERRALS.SUCCESSFUL_REFERRALS_VALUE,
      )}
    </View>
  );
}

/**
 * Both figures have `flex: 1`, so they share the width equally and the line stays in the middle
 * however long the amount is.
 */
const Styles = ({ colors, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    figures: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingVertical: 12,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: colors.gold_500,
      backgroundColor: colors.gold_50,
    },
    figure: { flex: 1, alignItems: 'center', gap: 2, paddingHorizontal: 8 },
    line: { width: 1, height: 32, backgroundColor: colors.gold_500 },
    value: { ...typography.headline_bold, color: text.text_heading },
    name: { ...typography.footer_medium, textAlign: 'center', color: text.text_body },
  });
