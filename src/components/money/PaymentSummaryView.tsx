import { StyleSheet, Text, View } from 'react-native';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CartAutomationIds } from '@/components/automation/cartIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import { AutomationIds } from '../automation/automationIds';
import { Skeleton } from '../loaders/Skeleton';
import { ScreenReaderText } from '../visibility/ScreenReaderText';

const { PAYMENT_AMOUNT, PAYMENT_SUMMARY_VIEW, SUMMARY_TITLE } = AutomationIds.CHECKOUT;

const ids = CartAutomationIds.ORDER_SUMMARY;

export interface SummaryRow {
  label: string;
  /** The automation id of the label. */
  automation?: string;
  /** Shown under the label, for example the name of a coupon. */
  detail?: string;
  /** An amount, or a text in its place, such as "Free". Undefined until the amount is known. */
  value: number | string | undefined;
  /** The amount before a reduction, struck through. */
  previousValue?: number;
  /** Shown under the amount, for example "VAT included". */
  note?: string;
  /** Set for the amount to pay. */
  isBold?: boolean;
  /** Set for the sum of several items: 0 is then shown as an amount, not as "Free". */
  isSum?: boolean;
  /** Set for an amount that is subtracted. */
  isDiscount?: boolean;
  /** Set for the part that is paid with loyalty points, which is also subtracted. */
  isPoints?: boolean;
}

interface Props {
  title?: string;
  currency: string;
  paymentData: readonly SummaryRow[];
  /** The automation id of the summary. */
  automation?: string;
}

/** Shows how the amount to pay is calculated. */
export function PaymentSummaryView({
  title,
  currency,
  paymentData,
  automation = PAYMENT_SUMMARY_VIEW,
}: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const formatAmount = (amount: number) => getPriceWithCurrency(amount, currency);

  function formatValue({ value = '', isSum, isDiscount, isPoints }: SummaryRow) {
    if (typeof value === 'string') return value;
    if (!value && !isSum && !isDiscount && !isPoints) return t('Price.free');
    return isDiscount || isPoints ? `- ${formatAmount(Math.abs(value))}` : formatAmount(value);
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
                <Skeleton shapes={loadingShapes} />
              ) : (
                <ScreenReaderText
                  text={
                    row.previousValue === undefined
                      ? formatValue(row)
                      : t('Price.insteadOf', {
                          price: formatValue(row),
                          before: formatAmount(row.previousValue),
                        })
                  }
                  style={styles.values}
                >
                  {row.previousValue !== undefined && (
                    <Text style={[styles.small, styles.before]}>{formatAmount(row.previousValue)}</Text>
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
                    {formatValue(row)}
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

const loadingShapes = [{ width: 92, height: 20 }];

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
