/*
 * Declares the analytics events of lab reports, both for the card on the home page and for a
 * single report that a guest opens. Two shared sets of fields, `card` and `guestReport`, are
 * spread into the events, which then add their own fields. `defineEvent` turns an event name and
 * its fields into a function to call. A field is a constant, a `from` path into the arguments, or
 * a function of them.
 */
import { GA_RX_PREORDER } from '@/base/analytics/names/bookingEvents';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_MORE, GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { GA_EVENT_PAGE_TYPE } from '@/base/analytics/names/pageTypes';
import { GA_LAB_REPORTS_HOME, GA_MY_RECORDS } from '@/base/analytics/names/recordEvents';
import { defineEvent } from '../eventTable';

interface Card {
  /** How many reports aren't ready yet. */
  remainingReports?: number;
  totalLabTestsLength?: number;
}

/** Fields about the card of lab reports on the home page. */
const card = {
  screen_name: GA_VELMO_HOME.ZEKO_HOMEPAGE,
  page_type: GA_EVENT_PAGE_TYPE.HOMEPAGE,
  // A missing count defaults to 0 and so reports ready, while a count of 2 reports in progress.
  status: ({ remainingReports = 0 }: Card) =>
    remainingReports > 0 ? GA_LAB_REPORTS_HOME.STATUS_INPROGRESS : GA_LAB_REPORTS_HOME.STATUS_READY,
  // Several users are reported only from a total of 2; a total of 0 or 1, or none, reports a
  // single user.
  type: ({ totalLabTestsLength = 0 }: Card) =>
    totalLabTestsLength > 1 ? GA_LAB_REPORTS_HOME.MULTIPLE_USERS : GA_LAB_REPORTS_HOME.SINGLE_USER,
  pellio_category: GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY,
} as const;

/** @public */
export const analyticsLabReportsCardViewed = defineEvent(GA_LAB_REPORTS_HOME.LAB_REPORTS_CARD_VIEWED, card);

/**
 * The user folds or unfolds the card.
 *
 * @public
 */
export const analyticsLabReportsCardClicked = defineEvent(GA_LAB_REPORTS_HOME.LAB_REPORTS_CARD_CLICKED, {
  ...card,
  // Visible information gives a collapse and hidden or missing information an expansion, which
  // fits the state before the press.
  selection: ({ isInformationVisible }: { isInformationVisible?: boolean }) =>
    isInformationVisible ? GA_LAB_REPORTS_HOME.COLLAPSE : GA_LAB_REPORTS_HOME.EXPAND,
});

export const analyticsLabReportsDetailsClick = defineEvent(GA_LAB_REPORTS_HOME.LAB_REPORT_DETAILS_CLICK, {
  ...card,
  doctor_name: { from: 'doctorName', or: '' },
  appointment_date: { from: 'appointmentDate', or: '' },
});

/** Fields about a lab report that a guest has opened through a link. */
const guestReport = {
  screen_name: GA_MY_RECORDS.LAB_RESULTS.toLowerCase(),
  page_type: GA_MY_RECORDS.RECORDS_PAGE,
  tab_name: GA_MY_RECORDS.LAB_REPORTS,
  pellio_category: GA_RX_PREORDER.DOCTOR_CONSULT,
} as const;

export const analyticsGuestLabNoRecordsFound = defineEvent(GA_MY_RECORDS.NO_RECORDS_FOUND, guestReport);

/**
 * `argumentNames` lets the caller pass the name as a plain first argument, which the path `name`
 * then finds.
 */
export const analyticsDownloadLabReport = defineEvent(
  GA_MY_RECORDS.DOWNLOAD_LAB_REPORT,
  { ...guestReport, report_name: { from: 'name' } },
  { argumentNames: ['name'] },
);

export const analyticsGuestLabBackNavigation = defineEvent(GA_MORE.GLOBAL_BUTTON_CLICK, {
  ...guestReport,
  button_name: 'back',
});

/** The guest opens the home page from the report. */
export const analyticsHomepageLinkClick = defineEvent(GA_MORE.GLOBAL_BUTTON_CLICK, {
  ...guestReport,
  button_name: 'discover pellio',
});
