import { NoticeSheet, type NoticeSheetProps } from '@/components/sheets/NoticeSheet';
import { keyOf, type CartItem } from '../../data/pharmacyCart';
import { ItemLine } from './ItemLine';

interface Props extends Omit<NoticeSheetProps, 'children'> {
  items: readonly CartItem[];
}

/** Lists products that can't be ordered as they are, with buttons for what the buyer can do. */
export const OutOfStockSheet = ({ items, ...props }: Props) => (
  <NoticeSheet {...props}>
    {items.map(item => (
      <ItemLine key={keyOf(item)} item={item} />
    ))}
  </NoticeSheet>
);
