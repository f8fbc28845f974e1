import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_BOOK_APPOINTMENT, GA_RX_PREORDER } from '@/base/analytics/names/bookingEvents';
import { GA_MY_RECORDS } from '@/base/analytics/names/recordEvents';
import { defineEvent, withPositionalArguments } from '../eventTable';
import { tabsAndChips } from '../recordTabs';

const screenOf = (selection?: string) => tabsAndChips[selection ?? '']?.screen ?? selection;

interface Given {
  /** A tab or a chip. */
  selection?: string;
  option?: string;
  event?: string;
  error?: string;
}

/** Records or appointments are fetched from the hospitals: asked for, done or failed, as the event says. */
export const analyticsSyncEvent = withPositionalArguments(
  ['selection', 'pageType', 'option', 'event', 'error'],
  defineEvent(
    { from: 'event' },
    {
      screen_name: ({ selection }: Given) =>
        selection === 'All' ? GA_MY_RECORDS.RECORDS_ALL : screenOf(selection)?.toLowerCase(),
      page_type: { from: 'pageType' },
      tab_name: ({ selection }: Given) => (tabsAndChips[selection ?? '']?.name ?? selection)?.toLowerCase(),
      pellio_category: GA_RX_PREORDER.DOCTOR_CONSULT,
      option: ({ option }: Given) => option || undefined,
      error: ({ event, error }: Given) => (event === GA_APPOINTMENTS.SYNC_ERROR ? error : undefined),
    },
  ),
);

/**
 * An entry of a filter is chosen.
 *
 * @public
 */
export const analyticsDropdownSelection = defineEvent(
  GA_BOOK_APPOINTMENT.DROPDOWN_SELECTION,
  {
    screen_name: ({ selection }: Given) => screenOf(selection),
    tab_name: ({ selection }: Given) => {
      const tab = tabsAndChips[selection ?? ''];
      return tab ? (tab.name ?? '') : selection;
    },
    page_type: { from: 'pageType' },
    option: { from: 'option' },
  },
  { argumentNames: ['selection', 'pageType', 'option'] },
);
