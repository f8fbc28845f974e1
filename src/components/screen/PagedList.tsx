import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Pages } from '@/server/network/useInfiniteQuery';
import { useText } from '@/base/texts/text';
import { ThemedTransparentButton } from '../buttons/ThemedTransparentButton';
import { DotsLoader } from '../loaders/DotsLoader';
import { Skeleton, type Shape } from '../loaders/Skeleton';
import { LongList } from './LongList';
import { ErrorBody } from './QueryBody';
import { usePullToRefresh } from './usePullToRefresh';

interface Props<Item> {
  pages: Pages<unknown, Item>;
  renderItem: (item: Item) => ReactElement;
  header?: ReactElement;
  /** Stands below the header when there is nothing. */
  empty: ReactElement;
  /** Stands below the last row. */
  below?: ReactElement;
  /** The outlines of a row, while the first ones load. */
  rowShapes: readonly Shape[];
  /** Those of what comes with the first rows, above them. */
  firstShapes?: readonly Shape[];
}

/** A long list that grows as somebody scrolls. It draws only what is near the window. */
export function PagedList<Item extends { id: string }>({
  pages,
  renderItem,
  firstShapes = [],
  ...given
}: Props<Item>) {
  const t = useText();
  const { data, isLoading, error } = pages;
  const pull = usePullToRefresh(pages);

  const instead = isLoading ? (
    <Skeleton shapes={[...firstShapes, ...[1, 2, 3].flatMap(() => given.rowShapes)]} gap={16} />
  ) : error ? (
    <ErrorBody error={error} onRetry={pages.refetch} />
  ) : (
    given.empty
  );
  const end = pages.nextPageError ? (
    <ThemedTransparentButton title={t('Screen.retry')} onPress={pages.fetchNextPage} />
  ) : (
    pages.isFetchingNextPage && <DotsLoader />
  );

  return (
    <LongList
      items={data?.items ?? none}
      renderItem={renderItem}
      header={given.header && <View style={styles.header}>{given.header}</View>}
      empty={instead}
      end={
        <>
          <View style={styles.end}>{end}</View>
          {!!data?.items.length && given.below}
        </>
      }
      onEndReached={pages.nextPageError ? undefined : pages.fetchNextPage}
      refreshControl={pull}
    />
  );
}

const none: never[] = [];

const styles = StyleSheet.create({
  header: { paddingBottom: 16 },
  end: { minHeight: 48, alignItems: 'center', justifyContent: 'center' },
});
