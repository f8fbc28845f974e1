/*
 * Renders a virtualized list of radio rows whose look the caller supplies through `renderRow`. The
 * selection isn't kept here: `isSelected` is asked for each row drawn, and a press only calls
 * `onSelect`, so the mark moves when the caller's answer changes.
 */
import { FlashList } from '@shopify/flash-list';
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Press } from '../buttons/Press';

export interface RowContent<Item> {
  item: Item;
  index: number;
  isSelected: boolean;
}

interface Props<Item> {
  items: readonly Item[];
  isSelected: (item: Item) => boolean;
  onSelect: (item: Item) => void;
  renderRow: (row: RowContent<Item>) => ReactNode;
  keyOf?: (item: Item, index: number) => string;
  separatorStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  /** The space after the last row. */
  footerHeight?: number;
}

/** Rows of which one is chosen. The list opens at the chosen one, however far down it is. */
export function SelectionList<Item>({ items, isSelected, onSelect, renderRow, ...given }: Props<Item>) {
  // It is -1 when nothing is chosen. Both -1 and 0 leave the list at its top, while 12 opens it at
  // the thirteenth row. It also goes in as `extraData`, since `items` stays the same when the
  // choice moves and the rows would otherwise not be drawn again.
  const selectedIndex = items.findIndex(isSelected);
  return (
    <View style={[styles.list, given.style]} accessibilityRole="radiogroup">
      <FlashList
        data={items}
        extraData={selectedIndex}
        initialScrollIndex={selectedIndex > 0 ? selectedIndex : undefined}
        keyExtractor={given.keyOf}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        ItemSeparatorComponent={() => <View style={given.separatorStyle} />}
        ListFooterComponent={<View style={{ height: given.footerHeight }} />}
        renderItem={({ item, index }) => (
          <Press
            accessibilityRole="radio"
            accessibilityState={{ checked: isSelected(item) }}
            onPress={() => onSelect(item)}
          >
            {renderRow({ item, index, isSelected: isSelected(item) })}
          </Press>
        )}
      />
    </View>
  );
}

const styles = StyleSheet.create({ list: { flexShrink: 1 } });
