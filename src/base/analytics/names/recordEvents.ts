/*
 * Holds the texts for medical records, lab reports, their synchronisation and uploads. Besides
 * naming events, some of them serve as lookup keys for the record tabs.
 */
import { fixedNames } from '@/platform/analytics/fixedNames';

/**
 * The record tabs use `PRESCRIPTION`, `LAB_RESULTS`, `RADIOLOGY_REPORT` and `GUEST_LAB` as keys,
 * so changing one of these texts also changes which tab name finds an entry. The guest lab's
 * screen name is `LAB_RESULTS` in lower case, 'lab results'.
 */
export const GA_MY_RECORDS = fixedNames({
  // The names of the tabs on the screens and in the record viewer.
  PRESCRIPTION: 'Prescription',
  LAB_RESULTS: 'Lab Results',
  RADIOLOGY_REPORT: 'Radiology Report',
  RADIOLOGY_RESULTS: 'Radiology Results',
  GUEST_LAB: 'Guest Lab',
  /** The name of a tab follows, so the blank at the end is needed. */
  RECORDS: 'records ',
  RECORDS_ALL: 'records all',
  RECORDS_PRESCRIPTION: 'records prescription',
  RECORDS_LAB: 'records lab',
  RECORDS_SCAN: 'records scan',
  ALL: 'all',
  PRESCRIPTIONS: 'prescriptions',
  LAB_REPORTS: 'lab reports',
  SCAN_REPORTS: 'scan reports',
  RECORDS_PAGE: 'records page',
  NO_RECORDS_FOUND: 'no_records_found',
  VIEW_RECORD: 'view_record',
  NOTIFICATION_INTERACTION: 'notification_interaction',
  DOCUMENT_VIEWED: 'document_viewed',
  DOWNLOAD_LAB_REPORT: 'download_lab_report',
  SYNC_COMPLETE: 'sync_complete',
  SYNC_ERROR: 'sync_error',
  READ: 'read',
  UNREAD: 'unread',
  SMS_LINK: 'sms link',
  PDF: 'pdf',
});

/**
 * `LAB_REPORT_DETAILS_CLICK` has a singular key but the plural text 'lab_reports_details_click'.
 */
export const GA_LAB_REPORTS_HOME = fixedNames({
  LAB_REPORTS_CARD_CLICKED: 'lab_reports_card_clicked',
  LAB_REPORTS_CARD_VIEWED: 'lab_reports_card_viewed',
  LAB_REPORT_DETAILS_CLICK: 'lab_reports_details_click',
  COLLAPSE: 'collapse',
  EXPAND: 'expand',
  STATUS_INPROGRESS: 'in progress',
  STATUS_READY: 'ready',
  MULTIPLE_USERS: 'multiple users',
  SINGLE_USER: 'single user',
});

export const SYNC_GA_TYPE = fixedNames({ BEFORE: 'before sync', AFTER: 'after sync' });

/**
 * The error key has two underscores; its text 'upload_documents_error' has one, like the
 * checkout's.
 */
export const GA_UPLOAD_DOCUMENT = fixedNames({
  UPLOAD_DOCUMENTS: 'upload_documents',
  UPLOAD_DOCUMENTS__ERROR: 'upload_documents_error',
  UPLOAD_FROM_DEVICE: 'upload from device',
  SELECT_FROM_RECORDS: 'select from records',
});
