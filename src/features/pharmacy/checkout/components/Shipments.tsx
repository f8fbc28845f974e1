import { StyleSheet, Text, View } from 'react-native';
import { dateFormatToArabicYYYYMMMD } from '@/base/helpers/dates';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { DeliveryInfo } from '../../cart/components/DeliveryInfo';
import { ItemLine } from '../../cart/components/ItemLine';
import { deliveryIcons } from '../../components/deliveryIcons';
import { keyOf } from '../../data/pharmacyCart';
import type { CartGroup } from '../../shared/cartView';

/** The delivery time of a group. Merged deliveries have a common day instead of their own times. */
export const getShipmentDeliveryText = (group: CartGroup | undefined, isMerged: boolean) =>
  isMerged && group?.kind !== 'rx' && group?.expected_delivery_date
    ? dateFormatToArabicYYYYMMMD(group.expected_delivery_date)
    : (group?.deliver_by ?? '');

interface Props {
  groups: readonly CartGroup[];
  /** All deliveries are merged into one. */
  isMerged: boolean;
  currency: string;
}

/** The deliveries of an order, with their times and charges. */
export function Shipments({ groups, isMerged, currency }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <>
      {groups.map((group, index) => (
        <View key={group.kind + index} style={styles.card}>
          <View style={styles.line}>
            <Graphic source={deliveryIcons[group.kind]} style={styles.icon} />
            <View style={styles.head}>
              <Text accessibilityRole="header" style={styles.title}>
                {t('EPharmacyCheckout.shipment', { postFix: groups.length > 1 ? index + 1 : '' }).trim()}
              </Text>
              <Text style={styles.promise}>
                {preventLineBreaks(
                  `${group.delivery_text ?? ''} ${getShipmentDeliveryText(group, isMerged)}`.trim(),
                )}
              </Text>
            </View>
          </View>
          {group.items.map(item => (
            <ItemLine key={keyOf(item)} item={item} />
          ))}
          <DeliveryInfo group={group} currency={currency} />
        </View>
      ))}
    </>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      gap: 12,
      padding: 16,
      paddingBottom: 4,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
    },
    icon: { width: 28, height: 28 },
    head: { flex: 1 },
    title: { ...typography.content_bold, color: text.text_heading },
    promise: { ...typography.content_regular, color: text.text_body },
    line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  });
