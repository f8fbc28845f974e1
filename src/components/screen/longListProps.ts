import type { ReactElement } from 'react';
import type { RefreshControlProps } from 'react-native';

export interface LongListProps<Item> {
  items: readonly Item[];
  /** A row is rendered again when its item or this function changes. */
  renderItem: (item: Item) => ReactElement;
  /** Scrolls with the rows. */
  header?: ReactElement;
  /** Shown below the header if there are no items. */
  empty?: ReactElement;
  /** Shown below the last row. */
  end?: ReactElement;
  /** Called shortly before the last row becomes visible. */
  onEndReached?: () => void;
  refreshControl: ReactElement<RefreshControlProps>;
}
