import type { ReactElement } from 'react';
import type { FlatListProps } from 'react-native';
import type { ContentComponent } from '../logic/components';

export interface BlockListProps extends Pick<FlatListProps<ContentComponent>, 'onScroll'> {
  data: ContentComponent[];
  keyOf: (block: ContentComponent, index: number) => string;
  draw: (block: ContentComponent) => ReactElement;
  /** Scrolls away with the first block. */
  header: ReactElement;
  empty: ReactElement;
}
