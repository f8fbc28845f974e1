/*
 * Describes the events of the records section as tables, in which a field is a constant, a path
 * into the parameters or a function of them. Two lookup tables, built from the shared tabs when
 * the module loads, turn a tab's label into the names to report. An unknown label leaves both
 * names undefined for an empty tab, while an opened record falls back to its record type.
 */
import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_RX_PREORDER } from '@/base/analytics/names/bookingEvents';
import { GA_MY_RECORDS } from '@/base/analytics/names/recordEvents';
import { FALSE, TRUE } from '@/base/constants/app';
import { defineEvent } from '../eventTable';
import { allTab, type Tab, tabs } from '../recordTabs';

const page_type = GA_MY_RECORDS.RECORDS_PAGE;
const pellio_category = GA_RX_PREORDER.DOCTOR_CONSULT;

/**
 * `All` stands before the spread, so an entry with the same key in `tabs` would win. The value
 * type includes undefined because any text can be looked up.
 */
const emptyTabs: Record<string, Tab | undefined> = { All: allTab, ...tabs };

/** The user sees an empty tab. */
export const analyticsNoRecordsFound = defineEvent(
  GA_MY_RECORDS.NO_RECORDS_FOUND,
  {
    screen_name: ({ tab = '' }: { tab?: string }) => emptyTabs[tab]?.screen,
    page_type,
    tab_name: ({ tab = '' }: { tab?: string }) => emptyTabs[tab]?.name,
    type: { from: 'type' },
    pellio_category,
    // `||` also turns an empty text into undefined, so a missing choice has one form.
    option: ({ option }) => option || undefined,
  },
  { argumentNames: ['tab', 'option', 'type'] },
);

// The record viewer has another name for one of the tabs.
const { [GA_MY_RECORDS.RADIOLOGY_REPORT]: scans, ...otherTabs } = tabs;
const viewedTabs: Record<string, Tab | undefined> = {
  All: allTab,
  ...otherTabs,
  [GA_MY_RECORDS.RADIOLOGY_RESULTS]: scans,
};

interface ViewedRecord {
  chips?: string;
  recordType?: string;
  isCDP?: boolean;
}

/** The user opens a record. */
export const analyticViewRecord = defineEvent(GA_MY_RECORDS.VIEW_RECORD, {
  // `??` falls back for null and undefined alone. For example, without `chips` and with recordType
  // 'Lab', both names are 'Lab'.
  screen_name: ({ chips = '', recordType }: ViewedRecord) => viewedTabs[chips]?.screen ?? recordType,
  page_type,
  tab_name: ({ chips = '', recordType }: ViewedRecord) => viewedTabs[chips]?.name ?? recordType,
  record_type: { from: 'recordType', ifMissing: '' },
  facility_name: { from: 'facilityName', ifMissing: '' },
  appointment_mode: { from: 'appointmentMode', ifMissing: '' },
  appointment_id: { from: 'appointmentId', ifMissing: '' },
  speciality: { from: 'speciality' },
  doctor_name: { from: 'doctorName' },
  pellio_category: GA_APPOINTMENTS.DOCTOR_CONSULT,
  // A missing flag counts as not covered, so the field has a value in either case.
  cdp_covered: ({ isCDP }: ViewedRecord) => (isCDP ? TRUE : FALSE),
  report_name: { from: 'reportName', ifMissing: '' },
  type: { from: 'type', ifMissing: '' },
});

/** The user has dismissed a note about new records. */
export const analyticsNotificationInteraction = defineEvent(
  GA_MY_RECORDS.NOTIFICATION_INTERACTION,
  {
    // The tab is appended as it is, so callers have to pass one: undefined would become part of
    // the name as text.
    screen_name: ({ tab }) => GA_MY_RECORDS.RECORDS + tab,
    page_type,
    tab_name: { from: 'tabName' },
    type: { from: 'type' },
    pellio_category,
  },
  { argumentNames: ['tab', 'tabName', 'type'] },
);
