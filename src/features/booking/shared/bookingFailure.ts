import { INVALID_SLOT_ERROR } from '@/base/constants/appointments';
import { getFirstIssue, type Failure, handleErrorMessageAndGetSupportNumber } from '@/base/helpers/errors';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { getErrorText } from '@/server/network/toasts';

/** Errors in the hospital's own records. They all have the code 409, so the title tells them apart. */
export const DOCTOR_HIS_ERROR = {
  USER_INSURANCE_ERROR: { ERROR: 'HIS_CONNECTOR_FAILS', CODE: 409 },
  DOCTOR_ID_CONFLICT_ERROR: { ERROR: 'DOCTOR_HISID_CONFLICT', CODE: 409 },
  DUPLICATE_INSURANCE_HIS_ID: { ERROR: 'DUPLICATE_INSURANCE_HIS_ID', CODE: 409 },
} as const;

const insuranceTexts = {
  title: 'HISError.insuranceConflictErrorTitle',
  description: 'HISError.insuranceConflictErrorDescription',
} as const;

interface Row {
  code: number;
  /** If the title is missing, the code alone identifies the error. */
  title?: string;
  kind: 'referral' | 'slot' | 'appointment' | 'conflict';
  texts?: { title: TextKey; description: TextKey };
  /** The hospital reports this error itself. */
  isUnreported?: boolean;
}

const { USER_INSURANCE_ERROR, DOCTOR_ID_CONFLICT_ERROR, DUPLICATE_INSURANCE_HIS_ID } = DOCTOR_HIS_ERROR;

const rows: readonly Row[] = [
  { code: 412, kind: 'referral' },
  { code: INVALID_SLOT_ERROR.CODE, title: INVALID_SLOT_ERROR.ERROR, kind: 'slot' },
  { code: 459, kind: 'appointment' },
  {
    code: USER_INSURANCE_ERROR.CODE,
    title: USER_INSURANCE_ERROR.ERROR,
    kind: 'conflict',
    texts: {
      title: 'HISError.userInsuranceErrorTitle',
      description: 'HISError.userInsuranceErrorDescription',
    },
  },
  {
    code: DOCTOR_ID_CONFLICT_ERROR.CODE,
    title: DOCTOR_ID_CONFLICT_ERROR.ERROR,
    kind: 'conflict',
    texts: {
      title: 'HISError.doctorConflictErrorTitle',
      description: 'HISError.doctorConflictErrorDescription',
    },
  },
  {
    code: DUPLICATE_INSURANCE_HIS_ID.CODE,
    title: DUPLICATE_INSURANCE_HIS_ID.ERROR,
    kind: 'conflict',
    texts: insuranceTexts,
    isUnreported: true,
  },
];

export interface BookingFailure {
  /**
   * `referral`: the insurance requires a referral. `slot`: somebody else has booked the time. `appointment`: the
   * patient has another appointment at that time. `insurance`: the patient's cards couldn't be read, so nobody knows
   * who pays.
   */
  kind: Row['kind'] | 'insurance';
  title: string;
  message: string;
  /** The id of the patient's other appointment. */
  appointmentId?: string;
  supportNumber?: string;
  isUnreported?: boolean;
}

/** A refusal as pages outside this repository pass it, after they have tried to book. */
export type RefusalMessage = Pick<BookingFailure, 'title' | 'message' | 'supportNumber'>;

/**
 * Creates the error for an appointment that the server has booked at another time than requested. It has the same shape
 * as the server's own error.
 */
export const createSlotTakenError = (message: string) => ({
  errorCode: INVALID_SLOT_ERROR.CODE,
  data: { issue: [{ details: { coding: [{ code: INVALID_SLOT_ERROR.ERROR, display: message }] } }] },
});

/** Marks the error of a request for a price that failed because the insurance cards couldn't be read. */
export const markAsInsuranceError = (error: unknown) => ({ ...(error as object), isInsuranceError: true });

/** Explains why a booking, or the request for its price, was refused. Returns undefined for any other error. */
export function bookingFailure(error: unknown): BookingFailure | undefined {
  const failure = error as Failure & { isInsuranceError?: boolean };
  if (failure?.isInsuranceError)
    return {
      kind: 'insurance',
      title: getLocalizedText('BookAppointment.cardsNotLoaded'),
      message: getErrorText(failure),
      // No price was refused, so there is nothing to report.
      isUnreported: true,
    };
  const issue = getFirstIssue(failure);
  const title = issue?.coding?.code ?? '';
  const row = rows.find(
    ({ code, title: expectedTitle }) =>
      code === Number(failure?.errorCode) && (expectedTitle ?? title) === title,
  );
  if (!issue || !row) return undefined;
  const { kind, texts, isUnreported } = row;
  return {
    kind,
    title: texts ? getLocalizedText(texts.title) : title,
    message: issue.text || (texts ? getLocalizedText(texts.description) : ''),
    appointmentId: kind === 'appointment' ? issue.issue.diagnostics : undefined,
    isUnreported,
    supportNumber: handleErrorMessageAndGetSupportNumber(failure)[0]?.supportNumber,
  };
}
