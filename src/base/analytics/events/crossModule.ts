/*
 * Reports the use of product carousels on consultation pages. The click event reads its fields
 * straight from the page by path, while the view event computes them: `productListFields` builds
 * the list part and the consultation details are added to it. The two expect different page
 * objects, `specialityName` and `doctorName` for the click but `speciality` and `doctor_name` for
 * the view.
 */
import { GA_LOG_EVENT_PRODUCT } from '@/base/analytics/names/pharmacyEvents';
import { defineComputedEvent, defineEvent, withPositionalArguments } from '../eventTable';
import { productListFields, type ProductListView } from '../items/productListFields';

// Pharmacy products on the pages of a consultation.

/** The user opens the list of all products in a carousel. */
export const handleCrossModuleViewAllClick = defineEvent(
  GA_LOG_EVENT_PRODUCT.VIEW_ALL_LINK_CLICK,
  {
    screen_name: { from: 'page.screenName' },
    page_type: { from: 'page.pageType' },
    referrer_page: { from: 'page.referrerPage' },
    speciality: { from: 'page.specialityName' },
    pellio_category: { text: 'GaPharmacy.ePharmacyLowerCase' },
    section_name: { from: 'section' },
    doctor_name: { from: 'page.doctorName' },
    facility_name: { from: 'page.facilityName' },
  },
  { argumentNames: ['page', 'section'] },
);

/** The user sees a carousel. */
export const analyticsViewItemCrossModuleList = withPositionalArguments(
  ['section', 'products', 'listId', null, 'page'],
  defineComputedEvent(GA_LOG_EVENT_PRODUCT.VIEW_ITEM_LIST, (view: ProductListView) => {
    const list = productListFields(view);
    const { page } = view;
    // If `productListFields` returns nothing, that result is passed on and no consultation fields
    // are built. Otherwise these four keys come after the spread, so they replace keys of the same
    // name in `list`, even with undefined when there is no page.
    return (
      list && {
        ...list,
        appointment_mode: page?.appointment_mode,
        speciality: page?.speciality,
        doctor_name: page?.doctor_name,
        facility_name: page?.facility_name,
      }
    );
  }),
);
