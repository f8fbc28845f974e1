/**
 * Appointments, the steps after them, and the care programmes. The mixed case stays, because test tools use these ids.
 */
export const VisitAutomationIds = {
  STATUS: 'status_Title',
  SERVICES: { PACKAGE: 'package', PART_OF: 'Part_of' },
  PATIENT_NAME: 'patientName',
  INSURANCE: { NAME: 'insurance_Provider_Name', VALIDITY: 'validity_Text' },
  PAYMENT_MISSING: 'info_Red',
  PRE_ORDER_GUIDE: { ARROW_START: 'white_curve_arrow', ARROW_END: 'white_curve_right_arrow' },
  FEEDBACK: { QUESTION: 'content_description', NUMBER: 'number' },
} as const;
