import Info from 'lucide-react-native/icons/info';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { returnCancelText } from '@/base/helpers/appConfig';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { neutral } from '@/base/theme/colors';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { TitleTip } from '@/components/fields/TitleTip';
import { Price } from '@/components/money/Price';
import { checkoutPromotionBreakdownSelector } from '@/server/configuration/appConfig';
import type { Order } from '../../data/order';
import { useFlashEnabled } from '../../shared/switches';
import { getSummaryRows, type SummaryRow } from '../logic/getSummaryRows';

const { TITLE, DETAIL } = PharmacyAutomationIds.ORDER_SUMMARY;
const infoIcon = lineIcon(Info, { color: neutral._600 });
const explanationFlag = { flag: FLAGSMITH_FLAGS.AE_APP_COMMON, keys: [FLAG_KEYS.ORDER_SUMMARY] };

/** The shop's explanations of amounts, in both languages. */
interface Explanations {
  order_value?: Record<'title' | 'subtitle', { en: string; ar: string }>;
}

/** The price of an order, with its discounts and charges. */
export function OrderSummary({ order, currency }: { order: Order; currency: string }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const isFlashEnabled = useFlashEnabled();
  const hasBreakdown = useSelector(checkoutPromotionBreakdownSelector);
  const shopExplanation = useEndFlagObject<Explanations>(explanationFlag)?.order_value;
  const renderTip = (title?: string, text?: string) =>
    !!text && <TitleTip icon={infoIcon} title={title} boldText={title} text={text} />;
  const renderRow = (
    {
      title,
      amount,
      previousAmount,
      points,
      coupon,
      explanation,
      isDeduction,
      hasShopExplanation,
      isTotal,
    }: SummaryRow,
    index: number,
  ) => (
    <View key={index} style={[styles.row, index > 0 && styles.divided]}>
      <View style={styles.texts}>
        <View style={styles.head}>
          <Text style={isTotal ? styles.total : styles.title} {...renderAutomationIDs(TITLE)}>
            {typeof title === 'string' ? t(title) : title.text}
          </Text>
          {hasShopExplanation &&
            renderTip(returnCancelText(shopExplanation?.title), returnCancelText(shopExplanation?.subtitle))}
          {typeof title !== 'string' && renderTip(title.text, explanation)}
        </View>
        {!!coupon && (
          <Text style={styles.more} {...renderAutomationIDs(DETAIL)}>
            {`(${coupon})`}
          </Text>
        )}
        {!!points && <Text style={styles.more}>{t('OrderPayment.pointsSpent', { count: points })}</Text>}
      </View>
      {isDeduction && <Text style={styles.title}>−</Text>}
      {amount !== undefined && (
        <Price
          amount={amount}
          previousAmount={previousAmount}
          currency={currency}
          size={isTotal ? 'medium' : 'small'}
          ids={PharmacyAutomationIds.ORDER_PRICE}
        />
      )}
    </View>
  );
  return <>{getSummaryRows(order, { isFlashEnabled, hasBreakdown }).map(renderRow)}</>;
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 16, paddingVertical: 12 },
    divided: { borderTopWidth: 1, borderTopColor: border.border_default },
    texts: { flex: 1, gap: 2 },
    head: { flexDirection: 'row', alignItems: 'center', gap: 6 },
    title: { ...typography.content_regular, flexShrink: 1, color: text.text_heading },
    total: { ...typography.subhead_bold, color: text.text_heading },
    more: { ...typography.footer_medium, color: text.text_body },
  });
