/*
 * Draws a selection that its caller owns: which products are chosen, and whether a choice is
 * missing, comes from the selection object, and presses go back to it. The component keeps no
 * state of its own, so a press shows only once the caller passes the changed selection. Callers
 * can add content below a product and props to the view around it.
 */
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

/**
 * The type parameter passes the caller's own item type on to renderBelow, so that it can read
 * fields beyond those of OrderItem.
 */
interface Props<Item extends OrderItem> {
  selection: Selection<Item>;
  currency: string;
  /** Renders additional content below a product. */
  renderBelow?: (item: Item, index: number) => ReactNode;
  /** Returns props for the view around a product, for example to scroll to it. */
  getItemProps?: (index: number) => ViewProps;
}

/** A list of products with checkboxes, and a checkbox for all of them. */
export function ItemSelection<Item extends OrderItem>({
  selection,
  currency,
  renderBelow,
  getItemProps,
}: Props<Item>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // A missing selection shows in two places: as the error text of the upper checkbox and as the
  // tint on the box of each product.
  const { items, selected, isSelectionMissing } = selection;
  return (
    <View>
      <CheckBoxRow
        label={t('CancellationRequest.SelectAll')}
        description={
          selected.length ? t('CancellationRequest.ItemsSelected', { count: selected.length }) : undefined
        }
        isOn={selection.isAllSelected}
        onChange={selection.toggleAll}
        error={isSelectionMissing ? t('OrderItems.none') : undefined}
      />
      {items.map((item, index) => {
        // The index goes along with the item here and in toggle, so both calls have to use the
        // position in this same list.
        const isSelected = selection.isSelected(item, index);
        // The props from getItemProps come last, so a style among them would replace styles.item
        // rather than add to it. The content of renderBelow sits outside the Press, so touching it
        // doesn't toggle the product.
        return (
          <View key={index} style={styles.item} {...getItemProps?.(index)}>
            <Press
              accessibilityRole="checkbox"
              aria-checked={isSelected}
              onPress={() => selection.toggle(item, index)}
              pressedOpacity={0.6}
              style={styles.row}
            >
              <Graphic
                source={isSelected ? CommonImages.CHECKBOX_BLUE : PharmacyImages.UNCHECK_CHECKBOX}
                style={[styles.box, isSelectionMissing && styles.faulty]}
              />
              <OrderItemRow item={item} currency={currency} />
            </Press>
            {renderBelow?.(item, index)}
          </View>
        );
      })}
      {!items.length && <Text style={styles.nothing}>{t('OrderItems.nothing')}</Text>}
    </View>
  );
}

/**
 * The tint recolours the whole checkbox picture, whether it is the checked or the unchecked one.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    item: { gap: 8, paddingVertical: 12, borderTopWidth: 1, borderTopColor: border.border_default },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    box: { width: 24, height: 24 },
    faulty: { tintColor: border.border_error },
    nothing: { ...typography.content_regular, color: text.text_body },
  });
