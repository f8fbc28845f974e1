import { StyleSheet, Text, View } from 'react-native';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { AutomationIds } from '../automation/automationIds';
import { CartAutomationIds } from '@/components/automation/cartIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { Skeleton } from '../loaders/Skeleton';
import { ScreenReaderText } from '../visibility/ScreenReaderText';

const { PAYMENT_AMOUNT, PAYMENT_SUMMARY_VIEW, SUMMARY_TITLE } = AutomationIds.CHECKOUT;

const ids = CartAutomationIds.ORDER_SUMMARY;

export interface SummaryRow {
  label: string;
  /** Of the label, for test tools. */
  automation?: string;
  /** Under the label: the name of a coupon. */
  detail?: string;
  /** An amount, or a text that stands in its place: "Free". Undefined while nobody knows it yet. */
  value: number | string | undefined;
  /** What it was before, struck through. */
  previousValue?: number;
  /** Under the amount: "VAT included". */
  note?: string;
  /** The amount to pay. */
  isBold?: boolean;
  /** What several things cost together: it can be 0, but not free. */
  isSum?: boolean;
  /** Taken off the amount to pay. */
  isDiscount?: boolean;
  /** Paid with loyalty points, and taken off likewise. */
  isPoints?: boolean;
}

interface Props {
  title?: string;
  currency: string;
  paymentData: readonly SummaryRow[];
  /** For test tools. */
  automation?: string;
}

/** How the amount to pay comes about. */
export function PaymentSummaryView({
  title,
  currency,
  paymentData,
  automation = PAYMENT_SUMMARY_VIEW,
}: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const write = (amount: number) => getPriceWithCurrency(amount, currency);

  function shown({ value = '', isSum, isDiscount, isPoints }: SummaryRow) {
    if (typeof value === 'string') return value;
    if (!value && !isSum && !isDiscount && !isPoints) return t('Price.free');
    return isDiscount || isPoints ? `- ${write(Math.abs(value))}` : write(value);
  }

  return (
    <View style={styles.summary} {...renderAutomationIDs(automation)}>
      <Text style={styles.title} accessibilityRole="header" {...renderAutomationIDs(SUMMARY_TITLE)}>
        {title ?? t('Checkout.PaymentSummary')}
      </Text>
      <View style={styles.card}>
        {paymentData.map((row, index) => (
          <View key={index} style={[styles.row, index > 0 && styles.line]}>
            <View style={styles.labels}>
              <Text
                style={[styles.label, row.isBold && styles.total]}
                {...renderAutomationIDs(row.automation ?? ids.LABEL)}
              >
                {row.label}
              </Text>
              {!!row.detail && <Text style={styles.small}>{row.detail}</Text>}
            </View>
            <SensitiveView style={styles.values} {...renderAutomationIDs(ids.AMOUNT)}>
              {row.value === undefined ? (
                <Skeleton shapes={waiting} />
              ) : (
                <ScreenReaderText
                  text={
                    row.previousValue === undefined
                      ? shown(row)
                      : t('Price.insteadOf', { price: shown(row), before: write(row.previousValue) })
                  }
                  style={styles.values}
                >
                  {row.previousValue !== undefined && (
                    <Text style={[styles.small, styles.before]}>{write(row.previousValue)}</Text>
                  )}
                  <Text
                    {...renderAutomationIDs(PAYMENT_AMOUNT)}
                    style={[
                      styles.value,
                      row.isBold && styles.total,
                      row.isDiscount && styles.discount,
                      row.isPoints && styles.points,
                    ]}
                  >
                    {shown(row)}
                  </Text>
                </ScreenReaderText>
              )}
              {!!row.note && <Text style={styles.small}>{row.note}</Text>}
            </SensitiveView>
          </View>
        ))}
      </View>
    </View>
  );
}

const waiting = [{ width: 92, height: 20 }];

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    summary: { gap: 12 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    card: {
      paddingHorizontal: 16,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    row: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'space-between',
      gap: 4,
      paddingVertical: 12,
    },
    line: { borderTopWidth: 1, borderTopColor: border.border_default },
    labels: { flexShrink: 1 },
    values: { flexGrow: 1, alignItems: 'flex-end' },
    label: { ...typography.content_regular, color: text.text_body },
    value: { ...typography.content_semibold, color: text.text_heading },
    small: { ...typography.footer_medium, color: text.text_placeholder },
    before: { textDecorationLine: 'line-through' },
    total: { ...typography.subhead_bold, color: text.text_heading },
    discount: { color: text.text_highlight_primary },
    points: { color: surface.surface_warning },
  });
