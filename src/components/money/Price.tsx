import { StyleSheet, Text } from 'react-native';
import { remembered } from '@/base/helpers/remembered';
import { priceWriter } from '@/base/helpers/money';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ReadAs } from '../visibility/ReadAs';

interface Props {
  /** 12.5, or a text that has its decimals already. */
  amount: string | number;
  /** Its code, or its name in the language in use. */
  currency: string;
  /** What it cost before, struck through. */
  before?: string | number | null;
  size?: 'small' | 'medium' | 'large';
}

/** What something costs. */
export function Price({ amount, currency, before, size = 'medium' }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const isReduced = before != null && Number(before) !== Number(amount);
  const write = priceWriter([amount, isReduced && before], currency);
  const price = Number(amount) === 0 && String(amount).trim() ? t('Price.free') : write(amount);
  if (!isReduced) return <Text style={styles[size]}>{price}</Text>;
  const formerPrice = write(before);
  return (
    <ReadAs text={t('Price.insteadOf', { price, before: formerPrice })} style={styles.prices}>
      <Text style={styles[size]}>{price}</Text>
      <Text style={[styles.before, size === 'large' && styles.largeBefore]}>{formerPrice}</Text>
    </ReadAs>
  );
}

const Styles = remembered(({ text, typography }: TokenizedTheme) =>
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
