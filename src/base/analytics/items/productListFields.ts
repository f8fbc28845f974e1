/*
 * Turns a product list into event fields. `rememberProductList` runs first and returns copies
 * carrying section, list id and position, from which the items are then built.
 */
import type { AnalyticsEventParams } from '../params';
import { getItemsArrayWithAvailability } from './pharmacyItems';
import type { OptionalProducts } from './product';
import { rememberProductList } from './rememberProductList';

export interface ProductListView {
  /**
   * Without a section, the items get "" as list name, but `section_name` is null.
   */
  section?: string | null;
  products?: OptionalProducts;
  /**
   * If missing, it becomes "", which still replaces an id stored earlier.
   */
  listId?: string;
  page?: AnalyticsEventParams;
}

/** Fields that all events about a list of products contain; undefined for an empty list. Also remembers the list. */
export const productListFields = ({ section, products, listId, page }: ProductListView) =>
  products?.length
    ? {
        items: getItemsArrayWithAvailability(
          rememberProductList(products, position => ({
            itemListName: section || '',
            itemListId: listId || '',
            position,
          })),
        ),
        section_name: section || null,
        referrer_page: page?.referrer_page ?? null,
        pellio_category: page?.pellio_category,
        page_type: page?.page_type,
        screen_name: page?.screen_name,
        page_id: page?.page_id ?? null,
      }
    : undefined;
