import { StyleSheet, Text, View } from 'react-native';
import { keepTogether } from '@/base/texts/keepTogether';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import { Tag } from '@/components/status/Tag';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { Order } from '../../data/order';

/** What was ordered, when each package arrives and how far it is, and where it goes. */
export function PlacedOrder({ order }: { order: Order }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { delivery_details: delivery, delivery_instructions: instructions = [], total = 0 } = order;
  return (
    <SensitiveView style={styles.whole}>
      <View style={styles.row}>
        <Text style={styles.strong}>{`${t('MyOrderDetails.orderId')} ${order.order_id}`}</Text>
        <Price amount={total} currency={order.currency ?? ''} />
      </View>
      {order.package_details.map(sent => (
        <View key={sent.tracking_id} style={styles.card}>
          <View style={styles.row}>
            <Text style={styles.strong}>{sent.name}</Text>
            <Tag text={sent.package_status_title ?? ''} style={styles.tag} textStyle={styles.tagText} />
          </View>
          <Text style={styles.text}>
            {`${sent.delivery_title} ${sent.formatted_delivery_date?.replace('-', ', ')}`}
          </Text>
          {sent.items.map(({ sku, name, qty, image_url }) => (
            <View key={sku} style={styles.row}>
              <Graphic source={image_url} style={styles.picture} />
              <Text style={styles.name}>{keepTogether(name)}</Text>
              <Text style={styles.text}>{`×${qty}`}</Text>
            </View>
          ))}
        </View>
      ))}
      {!!delivery?.address && (
        <View>
          <Text style={styles.strong}>{t('MyOrderDetails.deliverAddress')}</Text>
          <Text style={styles.text}>{delivery.address}</Text>
        </View>
      )}
      {instructions.length > 0 && (
        <View>
          <Text style={styles.strong}>{t('EPharmacyCheckout.deliveryInstruction')}</Text>
          {instructions.map(({ id, name, message }) => (
            <Text key={id + message} style={styles.text}>
              {message || name}
            </Text>
          ))}
        </View>
      )}
    </SensitiveView>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    whole: { gap: 16 },
    row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
    strong: { ...typography.content_bold, flexShrink: 1, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    card: { gap: 8, padding: 16, borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
    tag: { backgroundColor: surface.surface_primary_light },
    tagText: { ...typography.footer_bold, color: text.text_heading },
    picture: { width: 40, height: 40 },
    name: { ...typography.content_regular, flex: 1, color: text.text_heading },
  });
