import { NoticeSheet, type NoticeSheetProps } from '@/components/sheets/NoticeSheet';
import { keyOf, type CartItem } from '../../data/pharmacyCart';
import { ItemLine } from './ItemLine';

interface Props extends Omit<NoticeSheetProps, 'children'> {
  items: readonly CartItem[];
}

/** What in the cart can't be ordered as it is, and what one can do about it. */
export const OutOfStockSheet = ({ items, ...given }: Props) => (
  <NoticeSheet {...given}>
    {items.map(item => (
      <ItemLine key={keyOf(item)} item={item} />
    ))}
  </NoticeSheet>
);
