import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Price } from '@/components/money/Price';
import { checkoutPromotionBreakdownSelector } from '@/server/configuration/appConfig';
import type { Order } from '../../data/order';
import { summaryRows, type SummaryRow } from '../logic/summaryRows';

const flash = { flag: FLAGSMITH_FLAGS.AE_APP_FLASH, keys: [FLAG_KEYS.FLASH_ENABLED] };

/** What an order cost, and how that came about. */
export function OrderSummary({ order, currency }: { order: Order; currency: string }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const isFlashEnabled = !!useEndFlagObject(flash);
  const hasBreakdown = useSelector(checkoutPromotionBreakdownSelector);
  const draw = ({ title, amount, before, points, coupon, reason, isOff }: SummaryRow, index: number) => (
    <View key={index} style={[styles.row, index > 0 && styles.divided]}>
      <View style={styles.words}>
        <Text style={styles.title}>{typeof title === 'string' ? t(title) : title.said}</Text>
        {!!coupon && <Text style={styles.more}>{`(${coupon})`}</Text>}
        {!!points && <Text style={styles.more}>{t('OrderPayment.pointsSpent', { count: points })}</Text>}
        {!!reason && <Text style={styles.more}>{reason}</Text>}
      </View>
      {isOff && <Text style={styles.title}>−</Text>}
      {amount !== undefined && <Price amount={amount} before={before} currency={currency} size="small" />}
    </View>
  );
  return <>{summaryRows(order, { isFlashEnabled, hasBreakdown }).map(draw)}</>;
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 16, paddingVertical: 12 },
    divided: { borderTopWidth: 1, borderTopColor: border.border_default },
    words: { flex: 1, gap: 2 },
    title: { ...typography.content_regular, color: text.text_heading },
    more: { ...typography.footer_medium, color: text.text_body },
  });
