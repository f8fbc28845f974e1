import { createEvent } from '../events';
import { GA_FACILITY_TYPE } from '@/base/analytics/names/appointmentEvents';
import { GA_RX_PREORDER } from '@/base/analytics/names/bookingEvents';
import { GA_MY_RECORDS } from '@/base/analytics/names/recordEvents';
import { FALSE, TRUE } from '@/base/constants/app';

const { CLINIC, CLINIC_LT, HOSPITAL } = GA_FACILITY_TYPE;

const facilityOf = (type = '') => type && (type.toLowerCase() === CLINIC ? CLINIC_LT : HOSPITAL);

interface Viewed {
  /** The tab of the records from which it was opened. */
  chips?: string;
  referrerPage?: string;
  isCDPRecord?: boolean;
  newCDMUser?: boolean;
  condition?: string;
}

const always = {
  document_type: GA_MY_RECORDS.PDF,
  pellio_category: GA_RX_PREORDER.DOCTOR_CONSULT,
  page_type: GA_MY_RECORDS.RECORDS_PAGE,
};

/** A report of the family's records is looked at. */
export const gaEventDocumentView = (
  { about }: { about: { facility_type?: string } },
  { chips, ...params }: Viewed,
) =>
  void createEvent(GA_MY_RECORDS.DOCUMENT_VIEWED, {
    ...always,
    ...about,
    screen_name: GA_MY_RECORDS.RECORDS + (chips?.split(' ')[0]?.toLowerCase() ?? ''),
    tab_name: chips,
    referrer_page: params.referrerPage,
    facility_type: facilityOf(about.facility_type),
    cdp_covered: params.isCDPRecord ? TRUE : FALSE,
    cdp_user_type: params.newCDMUser ? 'new' : 'existing',
    cdp_type: params.condition,
  });

/** Likewise one that a link has opened. */
export const linkedReportViewed = (report_name: string) =>
  void createEvent(GA_MY_RECORDS.DOCUMENT_VIEWED, {
    ...always,
    report_name,
    screen_name: GA_MY_RECORDS.LAB_RESULTS.toLowerCase(),
    referrer_page: GA_MY_RECORDS.SMS_LINK,
  });
