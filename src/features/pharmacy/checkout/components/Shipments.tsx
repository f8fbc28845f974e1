import { StyleSheet, Text, View } from 'react-native';
import { fastly } from '@/base/helpers/imageAddress';
import { keepTogether } from '@/base/texts/keepTogether';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Graphic } from '@/components/images/Graphic';
import { deliveryIcons } from '../../components/deliveryIcons';
import type { CartGroup } from '../../shared/cartView';

/** What comes together, and when. */
export function Shipments({ groups }: { groups: readonly CartGroup[] }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <>
      {groups.map(({ kind, delivery_text = '', deliver_by = '', items }, index) => (
        <View key={kind + index} style={styles.card}>
          <View style={styles.line}>
            <Graphic source={deliveryIcons[kind]} style={styles.icon} />
            <View style={styles.head}>
              <Text accessibilityRole="header" style={styles.title}>
                {t('EPharmacyCheckout.shipment', { postFix: groups.length > 1 ? index + 1 : '' }).trim()}
              </Text>
              <Text style={styles.promise}>{`${delivery_text} ${deliver_by}`.trim()}</Text>
            </View>
          </View>
          {items.map(({ sku, name, qty, image_url = '' }) => (
            <View key={sku} style={styles.line}>
              <Graphic source={fastly(image_url, { height: 48 })} style={styles.picture} />
              <Text style={styles.name}>{keepTogether(name)}</Text>
              <Text style={styles.quantity}>{`×${qty}`}</Text>
            </View>
          ))}
        </View>
      ))}
    </>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    card: { gap: 12, padding: 16, borderWidth: 1, borderRadius: 12, borderColor: border.border_default },
    icon: { width: 28, height: 28 },
    head: { flex: 1 },
    title: { ...typography.content_bold, color: text.text_heading },
    promise: { ...typography.content_regular, color: text.text_body },
    line: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    picture: { width: 48, height: 48 },
    name: { ...typography.content_regular, flex: 1, color: text.text_heading },
    quantity: { ...typography.content_semibold, color: text.text_body },
  });
