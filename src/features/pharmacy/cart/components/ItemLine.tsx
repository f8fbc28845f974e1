import { StyleSheet, Text, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CartAutomationIds } from '@/components/automation/cartIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Graphic } from '@/components/images/Graphic';
import { isGift, type CartItem } from '../../data/pharmacyCart';

const ids = CartAutomationIds.ITEM_LINE;

const SIZE = 48;

/** A short row for a product in the cart: its picture, name and quantity. */
export function ItemLine({ item }: { item: CartItem }) {
  const t = useText();
  const { name, qty, image_url = '' } = item;
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.line}>
      <Graphic
        source={fastly(image_url, { height: SIZE })}
        style={styles.picture}
        {...renderAutomationIDs(ids.PICTURE)}
      />
      <Text style={styles.name} {...renderAutomationIDs(ids.NAME)}>
        {preventLineBreaks(name)}
      </Text>
      {isGift(item) && <Text style={styles.quantity}>{t('Price.free')}</Text>}
      {!!qty && <Text style={styles.quantity}>{`×${qty}`}</Text>}
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    picture: { width: SIZE, height: SIZE },
    name: { ...typography.content_regular, flex: 1, color: text.text_heading },
    quantity: { ...typography.content_semibold, color: text.text_body },
  });
