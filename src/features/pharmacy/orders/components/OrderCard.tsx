import { StyleSheet, Text, View } from 'react-native';
import { DATE_FORMATTER } from '@/base/constants/app';
import { formatMarketTime } from '@/base/helpers/formatMarketTime';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Price } from '@/components/money/Price';
import { joinLabels } from '@/components/visibility/joinLabels';
import type { OrderSummary } from '../../data/order';
import { orderTitle } from '../../logic/orderTitle';
import { totalOf } from '../logic/orderMoney';
import { summarizeNames } from '../logic/summarizeNames';
import { useOrderState } from '../logic/useOrderState';
import type { useReorderProcess } from '../logic/useReorderProcess';
import { OrderStatus, rowWithStatus } from './OrderStatus';
import { ReorderButton } from './ReorderButton';

interface Props {
  order: OrderSummary;
  onOpen: () => void;
  /** Left out if the order can't be repeated. */
  reorder?: ReturnType<typeof useReorderProcess>;
}

/** An order in the list, with its products and its state. */
export function OrderCard({ order, onOpen, reorder }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { text: names, hiddenCount } = summarizeNames(order.names);
  const text = names || (order.rxOrder ? t('OrderTracking.prescriptionOrder') : '');
  const state = useOrderState(order)(order.order_status);
  const total = totalOf(order);
  const number = orderTitle(t, order.order_id);
  return (
    <View style={styles.card}>
      <Press
        accessibilityLabel={joinLabels(number, state.status, text)}
        onPress={onOpen}
        pressedOpacity={0.6}
        style={styles.content}
      >
        <View style={styles.line}>
          <Text style={styles.number}>{number}</Text>
          {!!state.status && <OrderStatus {...state} />}
        </View>
        {!!text && (
          <Text style={styles.names}>
            {preventLineBreaks(text)}
            {hiddenCount > 0 && (
              <Text style={styles.others}>{` ${t('MyOrders.others', { count: hiddenCount })}`}</Text>
            )}
          </Text>
        )}
        {(!!order.order_date || total > 0) && (
          <View style={styles.line}>
            <Text style={styles.day}>{formatMarketTime(order.order_date, DATE_FORMATTER.ddmmmyyyy)}</Text>
            {total > 0 && <Price amount={total} currency={order.currency ?? ''} size="small" />}
          </View>
        )}
      </Press>
      {reorder && <ReorderButton type="secondary_S" itemName={number} order={order} reorder={reorder} />}
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      gap: 12,
      padding: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    content: { gap: 8 },
    line: rowWithStatus,
    number: { ...typography.subhead_bold, flexShrink: 1, color: text.text_heading },
    names: { ...typography.content_regular, color: text.text_body },
    others: { ...typography.content_semibold, color: text.text_heading },
    day: { ...typography.footer_medium, color: text.text_body },
  });
