/** The states of a patient's profile, in lower case. Only the app itself uses `COMPLETE`. */
export const USER_PROFILE_STATUS = {
  VERIFIED: 'verified',
  VERIFICATION_PENDING: 'pending verification',
  INCOMPLETE_PROFILE: 'incomplete profile',
  INCOMPLETE: 'incomplete',
  UNDER_REVIEW: 'under review',
  REJECTED: 'rejected',
  COMPLETE: 'complete',
} as const;

/** Other names for an incomplete profile, which older records contain. */
export const INCOMPLETE_TEXT = {
  INCOMPLETE_WITH_HYPHEN: 'incomplete-profile',
  INCOMPLETE_WITH_SPACE: 'incomplete profile',
  INCOMPLETE_IN_CAMALCASE: 'incompleteprofile',
} as const;

export const VISA_STATUS = { TOURIST: 'Tourist' } as const;

/** The extensions of a patient's record that contain the identity documents. */
export const USER_PROFILE_KEYS = {
  VISA_STATUS: 'visaStatus',
  DOCUMENT_LIST: 'documentList',
  PASSPORT: 'passport',
  EMIRATES_ID: 'emiratesId',
  FRONT_SIDE: 'frontSide',
} as const;

/** The server's error codes if documents and records contradict each other. */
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

/** Whether an address or insurance card already existed before it was saved. */
export const UPDATE_TYPE = { EXISTING: 'existing', NEW: 'new' } as const;
