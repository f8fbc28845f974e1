import { StyleSheet, Text } from 'react-native';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { weakMemoize } from '@/base/helpers/weakMemoize';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '../automation/ids';
import { ScreenReaderText } from '../visibility/ScreenReaderText';

interface Props {
  /** If the amount is unknown, nothing is rendered: an unknown price isn't "Free". */
  amount?: string | number | null;
  /** The code of the currency, or its localized name. The default is the currency of the market. */
  currency?: string | null;
  /** The previous price, struck through. It's only shown if it was higher. */
  previousAmount?: string | number | null;
  size?: 'small' | 'medium' | 'large';
  /** Set for the sum of several items: 0 then means that nothing is due, not that a product is free. */
  isSum?: boolean;
  /** Whole amounts get decimals too. Set this where prices are aligned in a column. */
  isExact?: boolean;
  /** The automation ids of the price and of the previous price. */
  ids?: { amount: string; before: string };
}

/** The catalogue may write "1,299.00" for 1299. */
const parseAmount = (amount: string | number) => Number(String(amount).replaceAll(',', ''));

/** A price, with the previous price if the product has become cheaper. */
export function Price({ amount, currency, previousAmount, size = 'medium', isSum, isExact, ids }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  if (amount == null || amount === '') return null;
  const isReduced = !!previousAmount && parseAmount(previousAmount) > parseAmount(amount);
  const isFree = !isSum && Number(amount) === 0 && !!String(amount).trim();
  const price = isFree ? t('Price.free') : getPriceWithCurrency(amount, currency, isExact);
  const currentPrice = (
    <Text style={styles[size]} {...renderAutomationIDs(ids?.amount)}>
      {price}
    </Text>
  );
  if (!isReduced) return currentPrice;
  const previousPrice = getPriceWithCurrency(previousAmount, currency, isExact);
  return (
    <ScreenReaderText text={t('Price.insteadOf', { price, before: previousPrice })} style={styles.prices}>
      {currentPrice}
      <Text
        style={[styles.before, size === 'large' && styles.largeBefore]}
        {...renderAutomationIDs(ids?.before)}
      >
        {previousPrice}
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
