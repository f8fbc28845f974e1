/*
 * Builds the fields for a report of a product list. `seenIn` must run before the items are made:
 * it stores each product's place and returns the copies that the items read.
 */
import type { AnalyticsEventParams } from '../params';
import type { ReportedList } from './product';
import { getItemsArrayWithAvailability } from './pharmacyItems';
import { seenIn } from './seenIn';

export interface SeenList {
  section?: string | null;
  products?: ReportedList;
  /**
   * Applies to the whole list; positions count from 0, so the third product gets 2.
   */
  listId?: string;
  page?: AnalyticsEventParams;
}

/** What every report of a product list holds; nothing for an empty one. */
export const seenList = ({ section, products, listId, page }: SeenList) =>
  products?.length
    ? {
        items: getItemsArrayWithAvailability(
          seenIn(products, position => ({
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
