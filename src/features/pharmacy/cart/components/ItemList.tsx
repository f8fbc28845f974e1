import { StyleSheet, Text, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { keyOf } from '../../data/pharmacyCart';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import type { CartGroup, CartView } from '../../shared/cartView';
import type { Selection } from '../logic/useSelection';
import { DeliveryInfo } from './DeliveryInfo';
import { MyCartItem } from './MyCartItem';

interface Props {
  group: CartGroup;
  currency: string;
  charge: CartView['charge'];
  analyticsContext: AnalyticsContext;
  selection: Selection;
  /** Drawn below the products, such as the upload of their prescription. */
  children?: React.ReactNode;
}

/** The products of one delivery, below its delivery time. */
export function ItemList({ group, charge, children, ...rest }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { kind, delivery_text, deliver_by, items } = group;
  const promise = [delivery_text, deliver_by].filter(Boolean).join(' ');
  const packs = items.reduce((sum, { qty = 0 }) => sum + qty, 0);
  return (
    <View style={styles.card}>
      <View style={styles.head}>
        <Text accessibilityRole="header" style={[styles.title, kind === 'oos' && styles.gone]}>
          {kind === 'oos'
            ? t('Cart.soldOut')
            : preventLineBreaks(promise) || t('EPharmacyCheckout.shipment', { postFix: '' }).trim()}
        </Text>
        {packs > 0 && <Text style={styles.count}>{t('EPharmacyCheckout.items', { count: packs })}</Text>}
      </View>
      {children}
      {items.map(item => (
        <MyCartItem
          key={keyOf(item)}
          item={item}
          deliverBy={deliver_by}
          isOnPrescription={kind === 'rx'}
          {...rest}
        />
      ))}
      {kind !== 'oos' && <DeliveryInfo group={group} currency={rest.currency} charge={charge} />}
    </View>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: {
      gap: 12,
      paddingHorizontal: 16,
      paddingTop: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    head: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'space-between', gap: 12 },
    title: { ...typography.subhead_bold, flexShrink: 1, color: text.text_heading },
    gone: { color: text.caution_action },
    count: { ...typography.footer_medium, flexShrink: 0, color: text.text_body },
  });
