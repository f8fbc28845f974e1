import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type ViewProps } from 'react-native';
import { CommonImages } from '@/base/pictures/commonImages';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { CheckBoxRow } from '@/components/choices/CheckBoxRow';
import { Graphic } from '@/components/images/Graphic';
import type { ItemSelection as Selection } from '../logic/useItemSelection';
import { OrderItemRow, type OrderItem } from './OrderItemRow';

interface Props<Item extends OrderItem> {
  selection: Selection<Item>;
  currency: string;
  /** Drawn below a product. */
  below?: (item: Item, place: number) => ReactNode;
  /** For the view around each product, on a page that leads there. */
  at?: (place: number) => ViewProps;
}

/** Products to choose from, one by one or all at once. */
export function ItemSelection<Item extends OrderItem>({ selection, currency, below, at }: Props<Item>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { items, selected, isFaulty } = selection;
  return (
    <View>
      <CheckBoxRow
        label={t('CancellationRequest.SelectAll')}
        description={
          selected.length ? t('CancellationRequest.ItemsSelected', { count: selected.length }) : undefined
        }
        isOn={selection.areAll}
        onChange={selection.toggleAll}
        error={isFaulty ? t('OrderItems.none') : undefined}
      />
      {items.map((item, place) => {
        const isOn = selection.isSelected(item, place);
        return (
          <View key={place} style={styles.item} {...at?.(place)}>
            <Press
              accessibilityRole="checkbox"
              aria-checked={isOn}
              onPress={() => selection.toggle(item, place)}
              pressedOpacity={0.6}
              style={styles.row}
            >
              <Graphic
                source={isOn ? CommonImages.CHECKBOX_BLUE : PharmacyImages.UNCHECK_CHECKBOX}
                style={[styles.box, isFaulty && styles.faulty]}
              />
              <OrderItemRow item={item} currency={currency} />
            </Press>
            {below?.(item, place)}
          </View>
        );
      })}
      {!items.length && <Text style={styles.nothing}>{t('OrderItems.nothing')}</Text>}
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    item: { gap: 8, paddingVertical: 12, borderTopWidth: 1, borderTopColor: border.border_default },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    box: { width: 24, height: 24 },
    faulty: { tintColor: border.border_error },
    nothing: { ...typography.content_regular, color: text.text_body },
  });
