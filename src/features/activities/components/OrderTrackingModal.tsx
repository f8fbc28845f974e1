/*
 * Shows the progress of an order in a sheet at the bottom: its status, its number and item count,
 * the address and a timeline. Nearly everything is read directly from the activity that the parent
 * passes. Only the steps are obtained here, through `useTracking`; `ReadBody` hands them to
 * `timelineOf`, which combines them with the same activity. Feature flags control two of the three
 * badges. The parent decides when the sheet is visible and closes it through `onClose`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import { useText, type TextKey } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { ReadBody } from '@/components/screen/ReadBody';
import { BottomModal } from '@/components/sheets/BottomModal';
import { Badge } from '@/components/status/Badge';
import { BadgeTypes } from '@/components/status/badgeTypes';
import { SensitiveView } from '@/platform/analytics/sessionRecording';
import type { ActivityItem } from '../data/banners';
import { timelineOf } from '../logic/timeline';
import { useTracking } from '../logic/useTracking';
import { ActivityStatus } from './ActivityStatus';
import { OrderTimeline } from './OrderTimeline';

interface Props {
  modalitem: ActivityItem;
  visible: boolean;
  onClose: () => void;
}

/**
 * Both key lists are created once, outside the component, so the flag hook receives the same
 * arrays at each render.
 */
const flashKeys = [FLAG_KEYS.FLASH_ENABLED];
const pomKeys = [FLAG_KEYS.POM_ENABLED];

/** Where a delivery is. Another delivery wants another `key`. */
export function OrderTrackingModal({ modalitem: item, visible, onClose }: Props) {
  const t = useText();
  const theme = useCustomTheme();
  // `colors` is split off for direct use below. The remaining tokens are enough for `Styles`,
  // whose parameter asks only for `text` and `typography`.
  const { colors, ...tokens } = useTokenizedTheme();
  const styles = Styles(tokens);
  const isFlashEnabled = useEndFlagObject({ flag: FLAGSMITH_FLAGS.AE_APP_FLASH, keys: flashKeys });
  const isPomEnabled = useEndFlagObject({ flag: FLAGSMITH_FLAGS.AE_APP_POM, keys: pomKeys });
  // Hooks can't be skipped, so this one also runs while the sheet is hidden and is told so through
  // `visible`. The result goes to `ReadBody` as a whole, not as a plain list of steps.
  const steps = useTracking(item, visible);
  // The second value is `unknown` because `&&` can yield a flag, a boolean or undefined;
  // `!!isShown` turns it into a plain condition. A delivery with the method "Flash" has no flash
  // badge while the flag is off, whereas "Express" depends on no flag. The names also serve as
  // React keys, so they must differ.
  const badges: [TextKey, unknown][] = [
    ['Activities.flash', isFlashEnabled && item.deliveryMethod === 'Flash'],
    ['Activities.prescription', isPomEnabled && item.rxOrder],
    ['Activities.express', item.deliveryMethod === 'Express'],
  ];
  // The address and the order number are inside `SensitiveView`, which comes from the session
  // recording module. New personal details belong inside it too.
  return (
    <BottomModal theme={theme} visible={visible} onClose={onClose}>
      <SensitiveView style={styles.content}>
        <View style={styles.row}>
          <OverlayTitle style={styles.title}>{t('MyOrderDetails.trackShip')}</OverlayTitle>
          <ActivityStatus status={item.status} text={item.deliveryTitle} ground={colors.primary_100} />
        </View>
        <View style={styles.row}>
          <Text style={styles.text}>
            {`${t('VelmoHome.txtOrderTitle')} ${item.id} · ${t('Activities.items', { count: item.count })}`}
          </Text>
          <View style={styles.badges}>
            {badges.map(
              ([name, isShown]) =>
                !!isShown && <Badge key={name} text={t(name)} type={BadgeTypes(theme).ORANGE_SUBTLE} />,
            )}
          </View>
        </View>
        <View>
          <Text style={styles.heading}>{t('EPharmacyCheckout.deliveryAdd')}</Text>
          <Text numberOfLines={2} style={styles.text}>
            {item.orderDetails?.deliveryDetails?.address}
          </Text>
        </View>
        <ReadBody read={steps}>{found => <OrderTimeline steps={timelineOf(found, item)} />}</ReadBody>
      </SensitiveView>
    </BottomModal>
  );
}

/**
 * The title and the texts may shrink, so that long ones leave room for the status or the badges in
 * the same row.
 */
const Styles = ({ text, typography }: Pick<TokenizedTheme, 'text' | 'typography'>) =>
  StyleSheet.create({
    content: { gap: 16, padding: 16, paddingTop: 4 },
    row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
    title: { ...typography.headline_bold, flexShrink: 1, color: text.text_heading },
    badges: { flexDirection: 'row', gap: 4 },
    heading: { ...typography.content_bold, color: text.text_heading },
    text: { ...typography.content_regular, flexShrink: 1, color: text.text_body },
  });
