/*
 * Reports that a medical document was opened, either from the family's records or through a link.
 * Both functions send the same event and start from the same common fields. Later keys replace
 * earlier ones, so the raw `facility_type` in `about` gives way to the mapped one.
 */
import { GA_FACILITY_TYPE } from '@/base/analytics/names/appointmentEvents';
import { GA_RX_PREORDER } from '@/base/analytics/names/bookingEvents';
import { GA_MY_RECORDS } from '@/base/analytics/names/recordEvents';
import { FALSE, TRUE } from '@/base/constants/app';
import { createEvent } from '../events';

const { CLINIC, CLINIC_LT, HOSPITAL } = GA_FACILITY_TYPE;

/**
 * Gives '' for a missing or empty type. Just `type` is lowered, so CLINIC must itself be lower
 * case to match; other non-empty types count as HOSPITAL.
 */
const facilityTypeOf = (type = '') => type && (type.toLowerCase() === CLINIC ? CLINIC_LT : HOSPITAL);

/**
 * The first word of `chips` also ends the screen name: 'Lab Results' adds 'lab'.
 */
interface ViewedDocument {
  /** The tab of the medical records in which the user opened the document. */
  chips?: string;
  referrerPage?: string;
  /**
   * Missing counts as not covered.
   */
  isCDPRecord?: boolean;
  /**
   * Missing counts as an existing user.
   */
  newCDMUser?: boolean;
  condition?: string;
}

const commonFields = {
  document_type: GA_MY_RECORDS.PDF,
  pellio_category: GA_RX_PREORDER.DOCTOR_CONSULT,
  page_type: GA_MY_RECORDS.RECORDS_PAGE,
};

/** The user opens a document of the family's medical records. */
export const gaEventDocumentView = (
  { about }: { about: { facility_type?: string } },
  { chips, ...params }: ViewedDocument,
) =>
  void createEvent(GA_MY_RECORDS.DOCUMENT_VIEWED, {
    ...commonFields,
    ...about,
    screen_name: GA_MY_RECORDS.RECORDS + (chips?.split(' ')[0]?.toLowerCase() ?? ''),
    tab_name: chips,
    referrer_page: params.referrerPage,
    facility_type: facilityTypeOf(about.facility_type),
    cdp_covered: params.isCDPRecord ? TRUE : FALSE,
    cdp_user_type: params.newCDMUser ? 'new' : 'existing',
    cdp_type: params.condition,
  });

/** The user opens a report through a link. */
export const analyticsLinkedReportViewed = (report_name: string) =>
  void createEvent(GA_MY_RECORDS.DOCUMENT_VIEWED, {
    ...commonFields,
    report_name,
    screen_name: GA_MY_RECORDS.LAB_RESULTS.toLowerCase(),
    referrer_page: GA_MY_RECORDS.SMS_LINK,
  });
