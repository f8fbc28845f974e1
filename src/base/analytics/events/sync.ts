/*
 * Defines the events for fetching data from the hospitals and for choosing a filter entry. Both
 * translate a tab or chip into names through the same table, but the first reports them in lower
 * case and the second unchanged.
 */
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_BOOK_APPOINTMENT, GA_RX_PREORDER } from '@/base/analytics/names/bookingEvents';
import { GA_MY_RECORDS } from '@/base/analytics/names/recordEvents';
import { defineEvent, withPositionalArguments } from '../eventTable';
import { tabsAndChips } from '../recordTabs';

/**
 * A selection without an entry is its own screen name; undefined stays undefined.
 */
const screenOf = (selection?: string) => tabsAndChips[selection ?? '']?.screen ?? selection;

interface Params {
  /** A tab or a chip. */
  selection?: string;
  option?: string;
  /**
   * Also becomes the name of the reported event.
   */
  event?: string;
  error?: string;
}

/**
 * The user fetches records or appointments from the hospitals. `event` says whether this begins, has succeeded or
 * failed.
 */
export const analyticsSyncEvent = withPositionalArguments(
  ['selection', 'pageType', 'option', 'event', 'error'],
  defineEvent(
    { from: 'event' },
    {
      // 'All' is tested before the lookup, and its constant keeps its case.
      screen_name: ({ selection }: Params) =>
        selection === 'All' ? GA_MY_RECORDS.RECORDS_ALL : screenOf(selection)?.toLowerCase(),
      page_type: { from: 'pageType' },
      tab_name: ({ selection }: Params) => (tabsAndChips[selection ?? '']?.name ?? selection)?.toLowerCase(),
      pellio_category: GA_RX_PREORDER.DOCTOR_CONSULT,
      option: ({ option }: Params) => option || undefined,
      // A message passed with an event other than the failure is dropped.
      error: ({ event, error }: Params) => (event === GA_APPOINTMENTS.SYNC_ERROR ? error : undefined),
    },
  ),
);

/**
 * The user chooses an entry of a filter.
 *
 * @public
 */
export const analyticsDropdownSelection = defineEvent(
  GA_BOOK_APPOINTMENT.DROPDOWN_SELECTION,
  {
    screen_name: ({ selection }: Params) => screenOf(selection),
    // A known tab without a name gives an empty text, while an unknown selection is reported as it
    // is.
    tab_name: ({ selection }: Params) => {
      const tab = tabsAndChips[selection ?? ''];
      return tab ? (tab.name ?? '') : selection;
    },
    page_type: { from: 'pageType' },
    option: { from: 'option' },
  },
  { argumentNames: ['selection', 'pageType', 'option'] },
);
