/*
 * Reports what users press while they look for a doctor or clinic, such as specialities, filters
 * and banners. `defineEvent` builds the exports from tables whose keys are the reported fields.
 * Where `withPositionalArguments` wraps a table, its list names the arguments in calling order,
 * and the table's `from` entries and functions refer to these names.
 */
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_DOCTORS, GA_FILTERS, GA_TELE_HOME } from '@/base/analytics/names/doctorEvents';
import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { GA_LOG_EVENT_HOME } from '@/base/analytics/names/pharmacyEvents';
import { MODULE } from '@/base/helpers/businessLines';
import { defineEvent, withPositionalArguments, copyFields, copyFieldsOrBlank } from '../eventTable';

/**
 * Named like the reported field, so that the filter and sort events can use it in shorthand.
 */
const pellio_category = GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY;
/**
 * Without `as const`, `from` would widen to string and `lower` to boolean.
 */
const screen_name = { from: 'screenName', lower: true } as const;

/**
 * Callers pass these values by position, so a new name belongs at the end of the list; elsewhere
 * it would shift the values of existing calls.
 */
export const analyticsSpecialityClick = withPositionalArguments(
  ['module', 'screenName', 'pageType', 'speciality', 'section', 'referrer'],
  defineEvent(GA_TELE_HOME.DOCTOR_SPECIALITY_CLICK, {
    screen_name: { from: 'screenName' },
    page_type: { from: 'pageType' },
    // The Zeko category needs both the module and a missing or empty referrer: with MODULE.ZEKO
    // and the referrer 'home', the consultation category is reported.
    pellio_category: ({ module, referrer }: { module?: string; referrer?: string }) =>
      module === MODULE.ZEKO && !referrer ? GA_TABBAR_EVENT.CATEGORY_ZEKO : pellio_category,
    speciality: { from: 'speciality' },
    section_name: { from: 'section' },
    referrer_page: { from: 'referrer', or: null },
  }),
);

/** The user chooses a clinic from a list. */
export const analyticsFacilityClick = defineEvent(GA_VELMO_HOME.FACILITY_CLICK, {
  ...copyFields(
    'screen_name',
    'page_type',
    'pellio_category',
    'facility_name',
    'facility_id',
    'facility_type',
  ),
  ...copyFieldsOrBlank('section_name', 'tab_name'),
});

export const analyticsFilterClick = withPositionalArguments(
  ['screenName', 'pageType', 'pageId', 'category', 'enabled', 'value'],
  defineEvent(GA_DOCTORS.FILTER_CLICK, {
    screen_name,
    page_type: { from: 'pageType' },
    page_id: { from: 'pageId', or: null },
    filter_category: { from: 'category', lower: true },
    // A missing `enabled` counts as disabled.
    selection: ({ enabled }: { enabled?: boolean }) =>
      enabled ? GA_FILTERS.FILTER_ENABLED : GA_FILTERS.FILTER_DISABLED,
    filter_value: { from: 'value', lower: true },
    pellio_category,
  }),
);

/**
 * Unlike a filter's category and value, the sort option isn't lowered.
 */
export const analyticsFilterSort = withPositionalArguments(
  ['screenName', 'pageType', 'pageId', 'option'],
  defineEvent(GA_DOCTORS.SORT_BY, {
    screen_name,
    page_type: { from: 'pageType' },
    page_id: { from: 'pageId', or: null },
    pellio_category,
    option: { from: 'option' },
  }),
);

/** The user presses the banner that leads to the quick booking. */
export const analyticsBannerClick = withPositionalArguments(
  ['name', 'title', 'image', 'screenName', 'category'],
  defineEvent(GA_LOG_EVENT_HOME.BANNER_CLICK, {
    screen_name: { from: 'screenName' },
    pellio_category: { from: 'category' },
    banner_name: { from: 'name' },
    banner_title: { from: 'title' },
    banner_url: { from: 'image' },
  }),
);
