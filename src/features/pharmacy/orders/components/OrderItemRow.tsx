import { StyleSheet, Text, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';

const { PICTURE, NAME } = PharmacyAutomationIds.ORDER_ITEM;

export interface OrderItem {
  name: string;
  image_url?: string;
  qty?: number;
  /** The prices of one unit: the paid price, and the price without discounts. */
  list_price?: number;
  price?: number;
}

interface Props {
  item: OrderItem;
  /** Without a currency, the price isn't shown. */
  currency?: string;
}

/** A product of an order, on all pages about orders. */
export function OrderItemRow({ item, currency }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { name, qty, image_url, price } = item;
  const paidPrice = item.list_price ?? price;
  return (
    <View style={styles.row}>
      <Graphic
        source={fastly(image_url, { height: 500 }) || PharmacyImages.SMALL_DEFAULT_LOGO}
        style={styles.picture}
        {...renderAutomationIDs(PICTURE)}
      />
      <View style={styles.facts}>
        <Text style={styles.name} {...renderAutomationIDs(NAME)}>
          {preventLineBreaks(name)}
        </Text>
        {!!qty && <Text style={styles.quantity}>{`${t('MyOrderDetails.quantity')} ${qty}`}</Text>}
        {!!currency && paidPrice != null && (
          <Price
            amount={paidPrice}
            previousAmount={price}
            currency={currency}
            size="small"
            ids={PharmacyAutomationIds.ORDER_PRICE}
          />
        )}
      </View>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12 },
    picture: { width: 56, height: 56 },
    facts: { flex: 1, gap: 2 },
    name: { ...typography.content_semibold, color: text.text_heading },
    quantity: { ...typography.footer_medium, color: text.text_body },
  });
