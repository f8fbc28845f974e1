/*
 * Shows a package's badges in a fixed order, or nothing at all when none applies. Each candidate
 * pairs a text key with a condition; the conditions that hold leave their keys, and these become
 * the badges. The flash and prescription badges also need their feature switch, while the express
 * badge depends on the item alone.
 */
import { StyleSheet, View } from 'react-native';
import { useText, type TextKey } from '@/base/texts/text';
import { Badge } from '@/components/status/Badge';
import { isExpress, isFlash } from '../logic/deliveryMethod';
import { useFlashEnabled, usePomEnabled } from '../shared/switches';

interface Props {
  item: { deliveryMethod?: string; rxOrder?: boolean };
}

/** The badges of a package, for a fast delivery or a prescription. */
export function DeliveryBadges({ item }: Props) {
  const t = useText();
  const isFlashEnabled = useFlashEnabled();
  const isPomEnabled = usePomEnabled();
  const badges: [TextKey, unknown][] = [
    ['OrderTracking.flash', isFlashEnabled && isFlash(item)],
    ['OrderTracking.prescription', isPomEnabled && item.rxOrder],
    ['OrderTracking.express', isExpress(item)],
  ];
  // The conditions are typed `unknown` since `rxOrder` may be missing; the filter needs no more
  // than truthy or falsy.
  const visibleBadges = badges.filter(([, isShown]) => isShown);
  if (!visibleBadges.length) return null;
  return (
    <View style={styles.badges}>
      {visibleBadges.map(([name]) => (
        <Badge key={name} text={t(name)} type="ORANGE_SUBTLE" />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ badges: { flexDirection: 'row', gap: 4 } });
