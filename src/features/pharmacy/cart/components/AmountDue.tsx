/*
 * Shows what the buyer has to pay, in one of four forms: a retry button, a skeleton, a plain
 * amount, or an amount that opens a sheet with its explanation. The props alone choose the form,
 * and the only state kept here is whether the sheet is open. The caller tells loading from failure
 * by giving onRetry or leaving it out.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CartAutomationIds } from '@/components/automation/cartIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Skeleton, type SkeletonShape } from '@/components/loaders/Skeleton';
import { Price } from '@/components/money/Price';
import { BottomModal } from '@/components/sheets/BottomModal';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

const ids = CartAutomationIds.CART;

export interface AmountDueProps {
  /** The number of packs. */
  count: number;
  /** Undefined until the amount is known. */
  amount: number | undefined;
  /** Reads the amount again. Undefined while the amount is being read. */
  onRetry?: () => void;
  currency: string;
  /** Explains the amount. It opens with a press. */
  summary?: ReactNode;
}

/** The amount to pay, with an explanation that opens with a press. */
export function AmountDue({ count, amount, currency, summary, onRetry }: AmountDueProps) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // All hooks stand before the first early return, because React needs them in the same order at
  // each render.
  const [isOpen, setIsOpen] = useState(false);
  // No amount but a way to retry means that reading has failed. The comparison is with undefined,
  // so an amount of 0 isn't taken for a failure and is shown as a price.
  if (amount === undefined && onRetry)
    return (
      <Press onPress={onRetry} pressedOpacity={0.6}>
        <Text style={styles.label}>{t('Screen.couldNotLoad')}</Text>
        <Text style={styles.again}>{t('Screen.retry')}</Text>
      </Press>
    );
  // Only the loading case is left here, since a failure has returned above. Below this line the
  // amount is a number.
  if (amount === undefined) return <Skeleton shapes={placeholders} />;
  const label = (
    <Text style={styles.label} {...renderAutomationIDs(ids.QUANTITY)}>
      {t('EPharmacyCheckout.items', { count })}
    </Text>
  );
  const price = <Price amount={amount} currency={currency} isSum />;
  // Without an explanation there is nothing to open, so the amount is neither pressable nor marked
  // with an arrow.
  if (!summary)
    return (
      <View>
        {label}
        <SensitiveView {...renderAutomationIDs(ids.PRICE)}>{price}</SensitiveView>
      </View>
    );
  // The sheet is a sibling of the pressable amount, not its child, so touches inside the sheet
  // don't count as presses on the amount.
  return (
    <>
      <Press onPress={() => setIsOpen(true)} pressedOpacity={0.6}>
        {label}
        <SensitiveView style={styles.amount} {...renderAutomationIDs(ids.PRICE)}>
          {price}
          <Graphic source={CommonImages.ARROW_UP_GREY} style={styles.arrow} />
        </SensitiveView>
      </Press>
      <BottomModal name={t('MyOrderDetails.orderSummary')} visible={isOpen} onClose={() => setIsOpen(false)}>
        <View style={styles.summary}>{summary}</View>
      </BottomModal>
    </>
  );
}

/**
 * Two bars, one above the other's place in the order of the real content: the smaller for the
 * number of items, the larger for the price.
 */
const placeholders: readonly SkeletonShape[] = [
  { width: 42, height: 16 },
  { width: 92, height: 20 },
];

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    label: { ...typography.footer_medium, color: text.text_body },
    again: { ...typography.subhead_bold, color: text.action },
    amount: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    arrow: { width: 16, height: 16 },
    summary: { paddingHorizontal: 16, paddingBottom: 16 },
  });
