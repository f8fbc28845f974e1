import { FlashList } from '@shopify/flash-list';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LongListProps } from './longListProps';

/** A list that renders only the rows near the visible area. */
export const LongList = <Item extends { id: string }>({
  items,
  renderItem,
  ...rest
}: LongListProps<Item>) => (
  <FlashList
    data={items}
    keyExtractor={({ id }) => id}
    // The list reuses rows: with its own key, a row doesn't show the state of another item.
    renderItem={({ item }) => <Fragment key={item.id}>{renderItem(item)}</Fragment>}
    ItemSeparatorComponent={Gap}
    ListHeaderComponent={rest.header}
    ListEmptyComponent={rest.empty}
    ListFooterComponent={rest.end}
    contentContainerStyle={styles.content}
    onEndReached={rest.onEndReached}
    refreshControl={rest.refreshControl}
    // Otherwise the list would follow its former top row after sorting, and hide new rows above it.
    maintainVisibleContentPosition={{ disabled: true }}
  />
);

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({ content: { flexGrow: 1, padding: 16 }, gap: { height: 16 } });
