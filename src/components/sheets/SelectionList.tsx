import { FlashList } from '@shopify/flash-list';
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Press } from '../buttons/Press';

export interface Row<Item> {
  item: Item;
  index: number;
  isSelected: boolean;
}

export interface SelectionListProps<Item> {
  items: readonly Item[];
  isSelected: (item: Item) => boolean;
  onSelect: (item: Item) => void;
  renderRow: (row: Row<Item>) => ReactNode;
  keyOf?: (item: Item, index: number) => string;
  separatorStyle?: StyleProp<ViewStyle>;
  listStyle?: StyleProp<ViewStyle>;
  /** The space after the last row. */
  footerHeight?: number;
  disabled?: boolean;
  /** The list opens at its first row instead of the chosen one. */
  startsAtTop?: boolean;
}

/** Rows of which one is chosen. The list opens at that row and the one before it, however far down they are. */
export function SelectionList<Item>({ items, isSelected, ...given }: SelectionListProps<Item>) {
  const selectedIndex = items.findIndex(isSelected);
  return (
    <View style={[styles.shrinking, given.listStyle]} accessibilityRole="radiogroup">
      <FlashList
        data={items}
        extraData={[selectedIndex, given.disabled]}
        initialScrollIndex={given.startsAtTop || selectedIndex < 2 ? undefined : selectedIndex - 1}
        keyExtractor={given.keyOf}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        style={styles.asHighAsItsRows}
        ItemSeparatorComponent={() => <View style={given.separatorStyle} />}
        ListFooterComponent={<View style={{ height: given.footerHeight }} />}
        renderItem={({ item, index }) => (
          <Press
            accessibilityRole="radio"
            aria-checked={isSelected(item)}
            disabled={given.disabled}
            onPress={() => given.onSelect(item)}
          >
            {given.renderRow({ item, index, isSelected: isSelected(item) })}
          </Press>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  shrinking: { flexShrink: 1 },
  // The list would fill its place, which is nothing in a sheet that is as high as its content.
  asHighAsItsRows: { flex: 0, flexShrink: 1, flexBasis: 'auto' },
});
