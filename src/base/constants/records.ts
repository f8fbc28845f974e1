/** Whether the app has received the records of the hospitals. */
export const SYNC_STATUS = {
  IN_PROGRESS: 'IN_PROGRESS',
  COMPLETED: 'COMPLETED',
  NOT_INITIATED: 'NOT_INITIATED',
} as const;

/** The tabs that open from the cards of a care programme. */
export const RECORD_TYPE = { PRESCRIPTION: 'Prescription', LAB_REPORT: 'Lab Results' } as const;

export const RECORD_SELECTION_TYPE = {
  LAST_MONTH: 'last month',
  LAST_3_MONTHS: 'last 3 months',
  LAST_6_MONTHS: 'last 6 months',
  ANY_TIME: 'any time',
} as const;
