import { FlatList, StyleSheet } from 'react-native';
import { overScrollMode } from '@/base/helpers/screenSize';
import type { BlockListProps } from './blockListProps';

/** The blocks of a page, of which only those near the window are drawn. */
export const BlockList = ({ data, keyOf, draw, header, empty, onScroll }: BlockListProps) => (
  <FlatList
    data={data}
    keyExtractor={keyOf}
    renderItem={({ item }) => draw(item)}
    ListHeaderComponent={header}
    ListEmptyComponent={empty}
    contentContainerStyle={styles.content}
    initialNumToRender={3}
    windowSize={5}
    showsVerticalScrollIndicator={false}
    {...overScrollMode}
    onScroll={onScroll}
    scrollEventThrottle={16}
  />
);

const styles = StyleSheet.create({ content: { flexGrow: 1 } });
