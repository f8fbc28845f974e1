/*
 * Splits a list into rows and calls `children` for each item with its index in the whole list.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

interface Props<Item> {
  items: readonly Item[];
  columns?: number;
  children: (item: Item, index: number) => ReactNode;
}

/** Tiles of equal width in rows of `columns`. The last row leaves the missing places empty. */
export function TileGrid<Item>({ items, columns = 3, children }: Props<Item>) {
  // The index of the first item in each row: 7 items in 3 columns give 0, 3 and 6. An empty list
  // gives no rows. `columns` has to be at least 1.
  const rows = Array.from({ length: Math.ceil(items.length / columns) }, (_, row) => row * columns);
  // The last row of 7 items also gets cells for 7 and 8. They stay empty, but their `flex` holds
  // the space, so that the tile before them isn't stretched over the whole row.
  return (
    <View style={styles.grid}>
      {rows.map(first => (
        <View key={first} style={styles.row}>
          {Array.from({ length: columns }, (_, column) => first + column).map(index => (
            <View key={index} style={styles.share}>
              {index < items.length && children(items[index]!, index)}
            </View>
          ))}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { gap: 16 },
  row: { flexDirection: 'row', gap: 12 },
  share: { flex: 1 },
});
