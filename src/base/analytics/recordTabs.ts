import { GA_APPOINTMENTS } from '@/base/analytics/names/appointmentEvents';
import { GA_MY_RECORDS } from '@/base/analytics/names/recordEvents';
import { APPT_FILTER_TYPE, CONSULTATION_TYPE } from '@/base/constants/appointments';

/** The names that reports use for a tab and for the screen that shows it. */
export interface Tab {
  screen: string;
  name?: string;
}

export const allTab: Tab = { screen: GA_MY_RECORDS.RECORDS_ALL, name: GA_MY_RECORDS.ALL };

/** The tabs of the patient's medical records. */
export const tabs = {
  [GA_MY_RECORDS.PRESCRIPTION]: {
    screen: GA_MY_RECORDS.RECORDS_PRESCRIPTION,
    name: GA_MY_RECORDS.PRESCRIPTIONS,
  },
  [GA_MY_RECORDS.LAB_RESULTS]: { screen: GA_MY_RECORDS.RECORDS_LAB, name: GA_MY_RECORDS.LAB_REPORTS },
  [GA_MY_RECORDS.RADIOLOGY_REPORT]: { screen: GA_MY_RECORDS.RECORDS_SCAN, name: GA_MY_RECORDS.SCAN_REPORTS },
} satisfies Record<string, Tab>;

/** The tabs of the medical records, and the filter chips of the appointments. */
export const tabsAndChips: Record<string, Tab | undefined> = {
  ...tabs,
  [APPT_FILTER_TYPE.ALL]: { screen: GA_APPOINTMENTS.APPOINTMENTS_ALL },
  [APPT_FILTER_TYPE.INPESRON]: {
    screen: GA_APPOINTMENTS.APPOINTMENT_INPERSON,
    name: CONSULTATION_TYPE.IN_PERSON_LOWER,
  },
  [APPT_FILTER_TYPE.VIDEO]: { screen: GA_APPOINTMENTS.APPOINTMENT_VIDEO },
  [APPT_FILTER_TYPE.HOMECARE]: { screen: GA_APPOINTMENTS.APPOINTMENT_HOMECARE },
  [GA_MY_RECORDS.GUEST_LAB]: {
    screen: GA_MY_RECORDS.LAB_RESULTS.toLowerCase(),
    name: GA_MY_RECORDS.LAB_REPORTS,
  },
};
