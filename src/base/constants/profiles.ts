/** States of a patient's profile, in lower case. `COMPLETE` is known to the screens only. */
export const USER_PROFILE_STATUS = {
  VERIFIED: 'verified',
  VERIFICATION_PENDING: 'pending verification',
  INCOMPLETE_PROFILE: 'incomplete profile',
  INCOMPLETE: 'incomplete',
  UNDER_REVIEW: 'under review',
  REJECTED: 'rejected',
  COMPLETE: 'complete',
} as const;

/** Other ways in which older records call a profile incomplete. */
export const INCOMPLETE_TEXT = {
  INCOMPLETE_WITH_HYPHEN: 'incomplete-profile',
  INCOMPLETE_WITH_SPACE: 'incomplete profile',
  INCOMPLETE_IN_CAMALCASE: 'incompleteprofile',
} as const;

export const VISA_STATUS = { TOURIST: 'Tourist' } as const;

/** The extensions of a patient's record by which their documents are found. */
export const USER_PROFILE_KEYS = {
  VISA_STATUS: 'visaStatus',
  DOCUMENT_LIST: 'documentList',
  PASSPORT: 'passport',
  EMIRATES_ID: 'emiratesId',
  FRONT_SIDE: 'frontSide',
} as const;

/** What the server answers when documents and records disagree. */
export const CODE_MAPPING = {
  PATIENT_WITH_DIFFERENT_EMIRATES_ID: 'PATIENT_WITH_DIFFERENT_EMIRATES_ID',
  DIFFERENT_EMIRATE_ID: 'DIFFERENT_EMIRATE_ID',
  MISSMATCH_FOUND_IN_DATE_OF_BIRTH: 'MISSMATCH_FOUND_IN_DATE_OF_BIRTH',
  PATIENT_WITH_DIFFERENT_MOBILE_NUMBER: 'PATIENT_WITH_DIFFERENT_MOBILE_NUMBER',
} as const;

export const OCR_DOCUMENT_TYPE = {
  EMIRATES_ID: 'Emirates ID',
  PASSPORT: 'Passport',
  RECIDENCE: 'Residence',
  RESIDENT: 'Resident',
} as const;

/** Whether a saved address or insurance card was there before. */
export const UPDATE_TYPE = { EXISTING: 'existing', NEW: 'new' } as const;
