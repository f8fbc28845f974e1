import { StyleSheet, Text } from 'react-native';
import { weakMemoize } from '@/base/helpers/weakMemoize';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '../automation/ids';
import { ScreenReaderText } from '../visibility/ScreenReaderText';

interface Props {
  /** Nothing stands there where nobody knows it: that isn't free. */
  amount?: string | number | null;
  /** Its code, or its name in the language in use. Without one it is the market's. */
  currency?: string | null;
  /** What it cost before, struck through. */
  before?: string | number | null;
  size?: 'small' | 'medium' | 'large';
  /** What several things cost together: 0 then says that nothing is due, not that something is free. */
  isSum?: boolean;
  /** Whole amounts have their decimals too, where prices stand below each other. */
  isExact?: boolean;
  /** By which test tools know it, and what it cost before. */
  ids?: { amount: string; before: string };
}

/** The catalogue may write "1,299.00" for 1299. */
const amountOf = (written: string | number) => Number(String(written).replaceAll(',', ''));

/** What something costs. */
export function Price({ amount, currency, before, size = 'medium', isSum, isExact, ids }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  if (amount == null || amount === '') return null;
  const isReduced = before != null && amountOf(before) !== amountOf(amount);
  const isFree = !isSum && Number(amount) === 0 && !!String(amount).trim();
  const price = isFree ? t('Price.free') : getPriceWithCurrency(amount, currency, isExact);
  const now = (
    <Text style={styles[size]} {...renderAutomationIDs(ids?.amount)}>
      {price}
    </Text>
  );
  if (!isReduced) return now;
  const formerPrice = getPriceWithCurrency(before, currency, isExact);
  return (
    <ScreenReaderText text={t('Price.insteadOf', { price, before: formerPrice })} style={styles.prices}>
      {now}
      <Text
        style={[styles.before, size === 'large' && styles.largeBefore]}
        {...renderAutomationIDs(ids?.before)}
      >
        {formerPrice}
      </Text>
    </ScreenReaderText>
  );
}

const Styles = weakMemoize(({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    prices: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline', columnGap: 8 },
    small: { ...typography.content_bold, color: text.text_heading },
    medium: { ...typography.subhead_bold, color: text.text_heading },
    large: { ...typography.large_title_bold, color: text.text_heading },
    before: {
      ...typography.footer_medium,
      color: text.text_placeholder,
      textDecorationLine: 'line-through',
    },
    largeBefore: { ...typography.content_regular },
  }),
);
