import { FlashList } from '@shopify/flash-list';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LongListProps } from './longListProps';

/** Rows below each other, of which only those near the window are drawn. */
export const LongList = <Item extends { id: string }>({
  items,
  renderItem,
  ...given
}: LongListProps<Item>) => (
  <FlashList
    data={items}
    keyExtractor={({ id }) => id}
    // Rows are reused: a key of its own keeps a row from showing the state of another one.
    renderItem={({ item }) => <Fragment key={item.id}>{renderItem(item)}</Fragment>}
    ItemSeparatorComponent={Gap}
    ListHeaderComponent={given.header}
    ListEmptyComponent={given.empty}
    ListFooterComponent={given.end}
    contentContainerStyle={styles.content}
    onEndReached={given.onEndReached}
    refreshControl={given.refreshControl}
    // In another order the list would go after the row that was on top, and hide what is new above it.
    maintainVisibleContentPosition={{ disabled: true }}
  />
);

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({ content: { flexGrow: 1, padding: 16 }, gap: { height: 16 } });
