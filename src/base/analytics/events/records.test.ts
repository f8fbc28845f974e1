import { checkEvents, type EventCase } from '../../../../testing/events';
import * as lab from './labReports';
import { analyticsNoRecordsFound, analyticsNotificationInteraction, analyticViewRecord } from './records';
import { analyticsDropdownSelection, analyticsSyncEvent } from './sync';

const synced = (tab: string, screen_name: string, tab_name: string): EventCase => [
  () => analyticsSyncEvent(tab, 'records page', '', 'sync_complete', 'not sent'),
  'sync_complete',
  { screen_name, page_type: 'records page', tab_name, pellio_category: 'doctor consult' },
];

const filtered = (selection: string, screen_name: string, tab_name: string): EventCase => [
  () => analyticsDropdownSelection(selection, 'page', 'last month'),
  'dropdown_selection',
  { screen_name, tab_name, page_type: 'page', option: 'last month' },
];

const viewed = { speciality: 'Cardiology', doctorName: 'Noor', recordType: 'lab' };
const view = (screen_name: string, tab_name: string) => ({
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

const card = (status: string, type: string) => ({
  screen_name: 'zeko homepage',
  page_type: 'homepage',
  status,
  type,
  pellio_category: 'doctor consult',
});
const guest = {
  screen_name: 'lab results',
  page_type: 'records page',
  tab_name: 'lab reports',
  pellio_category: 'doctor consult',
};

checkEvents({
  'an empty tab': [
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
  'an empty tab of another kind': [
    () => analyticsNoRecordsFound('Vitals', null, 'before sync'),
    'no_records_found',
    { page_type: 'records page', type: 'before sync', pellio_category: 'doctor consult' },
  ],
  'prescriptions synchronised': synced('Prescription', 'records prescription', 'prescriptions'),
  'all records synchronised': synced('All', 'records all', 'all'),
  'appointments at the clinic synchronised': synced('inperson', 'appointments in-person', 'in-person'),
  'video appointments synchronised': synced('video', 'appointments video', 'video'),
  "a guest's report synchronised": synced('Guest Lab', 'lab results', 'lab reports'),
  'a sync that failed': [
    () => analyticsSyncEvent('Lab Results', 'records page', 'any time', 'sync_error', 'No answer'),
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
  'scans filtered': filtered('Radiology Report', 'records scan', 'scan reports'),
  'all appointments filtered': filtered('all', 'appointments all', ''),
  'something else filtered': filtered('Vitals', 'Vitals', 'Vitals'),
  'a record from the tab of scans': [
    () => analyticViewRecord({ ...viewed, chips: 'Radiology Results' }),
    'view_record',
    view('records scan', 'scan reports'),
  ],
  'a record from another tab, of a programme': [
    () => analyticViewRecord({ ...viewed, chips: 'Vitals', isCDP: true, reportName: 'Iron', type: 'read' }),
    'view_record',
    { ...view('lab', 'lab'), cdp_covered: 'true', report_name: 'Iron', type: 'read' },
  ],
  'a note put aside': [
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
  'the card with several reports under way': [
    () => lab.analyticsLabReportsCardViewed({ remainingReports: 1, totalLabTestsLength: 2 }),
    'lab_reports_card_viewed',
    card('in progress', 'multiple users'),
  ],
  'the card folded': [
    () => lab.analyticsLabReportsCardClicked({ totalLabTestsLength: 1, isInformationVisible: true }),
    'lab_reports_card_clicked',
    { ...card('ready', 'single user'), selection: 'collapse' },
  ],
  'a report of the card': [
    () => lab.analyticsLabReportsDetailsClick({ doctorName: 'Noor' }),
    'lab_reports_details_click',
    { ...card('ready', 'single user'), doctor_name: 'Noor', appointment_date: '' },
  ],
  'a guest without a report': [() => lab.analyticsGuestLabNoRecordsFound(), 'no_records_found', guest],
  'a guest goes back': [
    () => lab.analyticsGuestLabBackNavigation(),
    'global_button_click',
    { ...guest, button_name: 'back' },
  ],
  'a guest goes home': [
    () => lab.analyticsHomepageLinkClick(),
    'global_button_click',
    { ...guest, button_name: 'discover pellio' },
  ],
  'a guest keeps the report': [
    () => lab.analyticsDownloadLabReport('Iron'),
    'download_lab_report',
    { ...guest, report_name: 'Iron' },
  ],
});
