/*
 * Checks the names and fields of the events about health records, synchronisation and lab reports.
 * Each case is a tuple of a call, the expected event name and the expected fields, and one table
 * at the end passes all cases to the shared checker. Small builders produce the cases and field
 * sets that differ only in a few texts. The cases pin down how the label of a tab becomes a screen
 * name and a tab name, which differs between the events.
 */
import { checkEvents, type EventCase } from '../../../../testing/events';
import * as lab from './labReports';
import { analyticsNoRecordsFound, analyticsNotificationInteraction, analyticViewRecord } from './records';
import { analyticsDropdownSelection, analyticsSyncEvent } from './sync';

/**
 * The call passes an empty option and an error, but the expected fields contain neither: a
 * completed synchronisation has no error to report, and no option was chosen. The failed
 * synchronisation further down expects both, with real texts.
 */
const syncCase = (tab: string, screen_name: string, tab_name: string): EventCase => [
  () =>
    analyticsSyncEvent({
      selection: tab,
      pageType: 'records page',
      option: '',
      event: 'sync_complete',
      error: 'not sent',
    }),
  'sync_complete',
  { screen_name, page_type: 'records page', tab_name, pellio_category: 'doctor consult' },
];

/**
 * The screen and tab names are separate arguments because they don't follow from each other. For
 * "all" the screen is "appointments all" but the tab is empty, and for "Vitals" both are the
 * selection itself.
 */
const filterCase = (selection: string, screen_name: string, tab_name: string): EventCase => [
  () => analyticsDropdownSelection(selection, 'page', 'last month'),
  'dropdown_selection',
  { screen_name, tab_name, page_type: 'page', option: 'last month' },
];

/**
 * Has no `chips`, the label of the open tab, so each case adds its own.
 */
const viewedRecord = { speciality: 'Cardiology', doctorName: 'Noor', recordType: 'lab' };
/**
 * The fields for a record with only the details above: absent texts are expected as empty texts,
 * and `cdp_covered` as the text "false", not a boolean. The care programme case overrides three of
 * them.
 */
const viewFields = (screen_name: string, tab_name: string) => ({
  screen_name,
  page_type: 'records page',
  tab_name,
  record_type: 'lab',
  facility_name: '',
  appointment_mode: '',
  appointment_id: '',
  speciality: 'Cardiology',
  doctor_name: 'Noor',
  pellio_category: 'doctor consult',
  cdp_covered: 'false',
  report_name: '',
  type: '',
});

/**
 * The status and type depend on the counts passed to the card. One remaining report of two tests
 * gives "in progress" and "multiple users"; one test, or no counts at all, gives "ready" and
 * "single user".
 */
const cardFields = (status: string, type: string) => ({
  screen_name: 'zeko homepage',
  page_type: 'homepage',
  status,
  type,
  pellio_category: 'doctor consult',
});
/**
 * The page of a guest, shared by the four guest cases at the end. The empty result expects exactly
 * these fields, and the others add a button or a report name.
 */
const guest = {
  screen_name: 'lab results',
  page_type: 'records page',
  tab_name: 'lab reports',
  pellio_category: 'doctor consult',
};

// "Vitals" has no name in reports, and the events treat it differently. An empty tab leaves out
// the screen and tab names, a filter repeats the label, and an opened record expects "lab", the
// text of its record type. Several labels can mean one tab: "Radiology Report" and "Radiology
// Results" both give "scan reports". The dismissed note doesn't translate its label, so "Lab
// Results" gives the screen "records Lab Results". When the information is visible, pressing the
// card is expected as "collapse".
checkEvents({
  'the user sees an empty tab': [
    () => analyticsNoRecordsFound('Radiology Report', 'last month', 'after sync'),
    'no_records_found',
    {
      screen_name: 'records scan',
      page_type: 'records page',
      tab_name: 'scan reports',
      type: 'after sync',
      pellio_category: 'doctor consult',
      option: 'last month',
    },
  ],
  'the user sees an empty tab that has no name in reports': [
    () => analyticsNoRecordsFound('Vitals', null, 'before sync'),
    'no_records_found',
    { page_type: 'records page', type: 'before sync', pellio_category: 'doctor consult' },
  ],
  'the user synchronises prescriptions': syncCase('Prescription', 'records prescription', 'prescriptions'),
  'the user synchronises all records': syncCase('All', 'records all', 'all'),
  'the user synchronises appointments at the clinic': syncCase(
    'inperson',
    'appointments in-person',
    'in-person',
  ),
  'the user synchronises video appointments': syncCase('video', 'appointments video', 'video'),
  'a guest synchronises a report': syncCase('Guest Lab', 'lab results', 'lab reports'),
  'a synchronisation fails': [
    () =>
      analyticsSyncEvent({
        selection: 'Lab Results',
        pageType: 'records page',
        option: 'any time',
        event: 'sync_error',
        error: 'No answer',
      }),
    'sync_error',
    {
      screen_name: 'records lab',
      page_type: 'records page',
      tab_name: 'lab reports',
      pellio_category: 'doctor consult',
      option: 'any time',
      error: 'No answer',
    },
  ],
  'the user filters scans': filterCase('Radiology Report', 'records scan', 'scan reports'),
  'the user filters all appointments': filterCase('all', 'appointments all', ''),
  'the user filters a list that has no name in reports': filterCase('Vitals', 'Vitals', 'Vitals'),
  'the user opens a record in the tab of scans': [
    () => analyticViewRecord({ ...viewedRecord, chips: 'Radiology Results' }),
    'view_record',
    viewFields('records scan', 'scan reports'),
  ],
  'the user opens a record of a care programme in another tab': [
    () =>
      analyticViewRecord({ ...viewedRecord, chips: 'Vitals', isCDP: true, reportName: 'Iron', type: 'read' }),
    'view_record',
    { ...viewFields('lab', 'lab'), cdp_covered: 'true', report_name: 'Iron', type: 'read' },
  ],
  'the user dismisses a note': [
    () => analyticsNotificationInteraction('Lab Results', 'Lab Results', 'dismissed'),
    'notification_interaction',
    {
      screen_name: 'records Lab Results',
      page_type: 'records page',
      tab_name: 'Lab Results',
      type: 'dismissed',
      pellio_category: 'doctor consult',
    },
  ],
  'the user sees the card of several unfinished reports': [
    () => lab.analyticsLabReportsCardViewed({ remainingReports: 1, totalLabTestsLength: 2 }),
    'lab_reports_card_viewed',
    cardFields('in progress', 'multiple users'),
  ],
  'the user folds the card': [
    () => lab.analyticsLabReportsCardClicked({ totalLabTestsLength: 1, isInformationVisible: true }),
    'lab_reports_card_clicked',
    { ...cardFields('ready', 'single user'), selection: 'collapse' },
  ],
  'the user opens a report of the card': [
    () => lab.analyticsLabReportsDetailsClick({ doctorName: 'Noor' }),
    'lab_reports_details_click',
    { ...cardFields('ready', 'single user'), doctor_name: 'Noor', appointment_date: '' },
  ],
  'a guest finds no report': [() => lab.analyticsGuestLabNoRecordsFound(), 'no_records_found', guest],
  'a guest goes back': [
    () => lab.analyticsGuestLabBackNavigation(),
    'global_button_click',
    { ...guest, button_name: 'back' },
  ],
  'a guest opens the home page': [
    () => lab.analyticsHomepageLinkClick(),
    'global_button_click',
    { ...guest, button_name: 'discover pellio' },
  ],
  'a guest downloads the report': [
    () => lab.analyticsDownloadLabReport('Iron'),
    'download_lab_report',
    { ...guest, report_name: 'Iron' },
  ],
});
