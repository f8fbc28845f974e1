/*
 * Turns doctors and single sold items into the item shape that events share. Both builders fill
 * fields that don't apply with fixed values, and both count positions from 0 in the input but from
 * 1 in the result, so index 0 is reported as 1.
 */
import { getLocalizedText } from '@/base/texts/text';
import { withPositionalArguments } from '../eventTable';
import type { AnalyticsItem } from './item';

/**
 * A null doctor still yields an item, with empty texts and position 1, so the result is as long as
 * the input. An index that is an empty text stays empty instead of being counted up.
 */
interface ReportedDoctor {
  id?: string;
  name?: string;
  /** Counted from 0. */
  index?: number | '';
  /**
   * Used twice: as the category, before clinicType, and as the list name if item_list_name is
   * empty.
   */
  specialization?: string;
  clinicType?: string;
  item_list_id?: string;
  item_list_name?: string;
}

/**
 * Doctors as the items of an event.
 *
 * @public
 */
export const getDoctorItemsArray = (doctors?: readonly (ReportedDoctor | null)[] | null): AnalyticsItem[] =>
  (doctors ?? []).map(doctor => ({
    item_id: doctor?.id || '',
    item_name: doctor?.name || '',
    coupon: '',
    currency: getLocalizedText('GaTeleconsultation.AED'),
    discount: 0,
    index: doctor?.index === '' ? '' : (doctor?.index ?? 0) + 1,
    item_brand: '',
    item_category: doctor?.specialization || doctor?.clinicType || '',
    item_list_id: doctor?.item_list_id || '',
    item_list_name: doctor?.item_list_name || doctor?.specialization || '',
    price: '',
    quantity: 1,
  }));

/**
 * Can be passed as one record or as positional arguments in the order listed below. Without an
 * index, the position is 1.
 */
interface SoldItem {
  id?: string;
  name?: string;
  listName: string;
  price?: number | string;
  /** Counted from 0. */
  index?: number;
}

/**
 * The item of a purchase that contains only one, such as a package. Reports call its fifth category `item_list_id5`.
 */
export const getEcommerceItemObject = withPositionalArguments(
  ['id', 'name', 'listName', 'price', 'index'],
  ({ id, name, listName, price, index = 0 }: SoldItem): AnalyticsItem => ({
    item_id: id,
    item_name: name,
    coupon: '',
    currency: 'AED',
    discount: 0,
    index: index + 1,
    item_category: '',
    item_category2: '',
    item_category3: '',
    item_category4: '',
    item_list_id5: '',
    item_list_id: '',
    item_list_name: listName,
    price,
    quantity: 1,
  }),
);
