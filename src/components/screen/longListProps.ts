import type { ReactElement } from 'react';
import type { RefreshControlProps } from 'react-native';

export interface LongListProps<Item> {
  items: readonly Item[];
  /** A row is drawn anew when its item or this function is another one. */
  renderItem: (item: Item) => ReactElement;
  /** Scrolls away with the first row. */
  header?: ReactElement;
  /** Stands below the header when there is nothing. */
  empty?: ReactElement;
  /** Stands below the last row. */
  end?: ReactElement;
  /** Somebody will soon see the last row. */
  onEndReached?: () => void;
  refreshControl: ReactElement<RefreshControlProps>;
}
