import { StyleSheet, Text, View } from 'react-native';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { ThemedTransparentButton } from '@/components/buttons/ThemedTransparentButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import { useMissingItems } from '@/features/activities/shared/useMissingItems';
import type { OrderedItem } from '@/features/pharmacy/data/tracking';
import { SensitiveView } from '@/platform/analytics/sessionRecording';

/** Lists the products of an order that the warehouse can't send, and asks whether the buyer still wants the rest. */
export function WarehouseBottomsheetContainer({ canOpen }: { canOpen: boolean }) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { order, cancel, isPending, close } = useMissingItems();
  const { orderId, cancelledItems = [], remainingItems = [] } = order ?? {};
  const renderItems = (title: string, items: readonly OrderedItem[]) => (
    <View style={styles.list}>
      <Text style={styles.heading}>{title}</Text>
      {items.map(({ name, quantity }, index) => (
        <View key={index} style={styles.item}>
          <Text style={styles.name}>{preventLineBreaks(name)}</Text>
          <Text style={styles.quantity}>{`× ${quantity}`}</Text>
        </View>
      ))}
    </View>
  );
  return (
    <BottomModal visible={canOpen && !!order} onClose={close}>
      <SensitiveView style={styles.content}>
        <View style={styles.top}>
          <OverlayTitle style={styles.title}>{t('MissingItems.title')}</OverlayTitle>
          <Text style={styles.text}>{t('MissingItems.hint', { order: orderId })}</Text>
        </View>
        {renderItems(t('MissingItems.missing'), cancelledItems)}
        {renderItems(t('MissingItems.rest'), remainingItems)}
        <View style={styles.buttons}>
          <ThemedSubmitButton
            title={t('MissingItems.sendRest')}
            disabled={isPending}
            onPress={() => void cancel(cancelledItems)}
          />
          <ThemedTransparentButton
            title={t('MissingItems.cancelAll')}
            disabled={isPending}
            onPress={() => void cancel([...cancelledItems, ...remainingItems])}
          />
        </View>
      </SensitiveView>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: { ...sheetContent, gap: 20 },
    top: { gap: 8 },
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
    list: { gap: 8 },
    heading: { ...typography.content_bold, color: text.text_heading },
    item: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
    name: { ...typography.content_regular, flexShrink: 1, color: text.text_body },
    quantity: { ...typography.content_semibold, color: text.text_heading },
    buttons: { gap: 12 },
  });
