/*
 * Shows a points balance on one line, followed by its value in money if the record has an amount.
 * The currency comes from the record or else from useCurrency, and callers can adjust the style of
 * each of the two texts. Both texts sit inside a SensitiveView.
 */
import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { useCurrency } from '@/components/money/useCurrency';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { PointsRecord } from '../data/loyalty';

interface Props {
  balance: PointsRecord;
  pointsStyle?: StyleProp<TextStyle>;
  worthStyle?: StyleProp<TextStyle>;
}

/** The number of points, and their value. */
export function PointsValue({ balance, pointsStyle, worthStyle }: Props) {
  const t = useText();
  const marketCurrency = useCurrency();
  const styles = Styles(useTokenizedTheme());
  // The default covers an undefined count, and Number below also accepts text, so "120" is counted
  // as 120.
  const { availablePoints = 0, amount, currency } = balance;
  // An amount of 0 is still shown; null and undefined hide the divider and the value together. An
  // empty currency falls back to the market's, which ?? wouldn't do.
  return (
    <SensitiveView style={styles.line}>
      <Text style={[styles.points, pointsStyle]} {...renderAutomationIDs('value')}>
        {t('MyShoppingList.points', { count: Number(availablePoints) })}
      </Text>
      {amount != null && (
        <>
          <View style={styles.divider} />
          <Text style={[styles.worth, worthStyle]} {...renderAutomationIDs('value')}>
            {getPriceWithCurrency(amount, currency || marketCurrency)}
          </Text>
        </>
      )}
    </SensitiveView>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
    points: { ...typography.content_semibold, color: text.text_heading },
    divider: { width: 1, height: 16, backgroundColor: border.border_default },
    worth: { ...typography.content_regular, color: text.text_body },
  });
