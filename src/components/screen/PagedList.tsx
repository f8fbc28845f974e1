import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { useText } from '@/base/texts/text';
import type { InfiniteQuery } from '@/server/network/useInfiniteQuery';
import { ThemedTransparentButton } from '../buttons/ThemedTransparentButton';
import { DotsLoader } from '../loaders/DotsLoader';
import { Skeleton, type SkeletonShape } from '../loaders/Skeleton';
import { LongList } from './LongList';
import { ErrorBody } from './QueryBody';
import { usePullToRefresh } from './usePullToRefresh';

interface Props<Item> {
  query: InfiniteQuery<unknown, Item>;
  renderItem: (item: Item) => ReactElement;
  header?: ReactElement;
  /** Shown below the header if there are no items. */
  empty: ReactElement;
  /** Shown below the last row. */
  below?: ReactElement;
  /** The skeleton of one row, shown while the first page loads. */
  rowShapes: readonly SkeletonShape[];
  /** The skeleton of the content above the first rows. */
  firstShapes?: readonly SkeletonShape[];
}

/** A list that loads its next page when the user scrolls to the end. It renders only rows near the visible area. */
export function PagedList<Item extends { id: string }>({
  query,
  renderItem,
  firstShapes = [],
  ...rest
}: Props<Item>) {
  const t = useText();
  const { data, isFetching, error } = query;
  const refreshControl = usePullToRefresh(query);

  const placeholder = isFetching ? (
    <Skeleton shapes={[...firstShapes, ...[1, 2, 3].flatMap(() => rest.rowShapes)]} gap={16} />
  ) : error ? (
    <ErrorBody error={error} onRetry={query.refetch} />
  ) : (
    rest.empty
  );
  const end = query.nextPageError ? (
    <ThemedTransparentButton title={t('Screen.retry')} onPress={query.fetchNextPage} />
  ) : (
    query.isFetchingNextPage && <DotsLoader />
  );

  return (
    <LongList
      items={data?.items ?? noItems}
      renderItem={renderItem}
      header={rest.header && <View style={styles.header}>{rest.header}</View>}
      empty={placeholder}
      end={
        <>
          <View style={styles.end}>{end}</View>
          {!!data?.items.length && rest.below}
        </>
      }
      onEndReached={query.nextPageError ? undefined : query.fetchNextPage}
      refreshControl={refreshControl}
    />
  );
}

const noItems: never[] = [];

const styles = StyleSheet.create({
  header: { paddingBottom: 16 },
  end: { minHeight: 48, alignItems: 'center', justifyContent: 'center' },
});
