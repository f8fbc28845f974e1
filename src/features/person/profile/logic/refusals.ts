import type { Patient } from 'fhir/r4';
import { createEvent } from '@/base/analytics/events';
import { GA_PROFILE } from '@/base/analytics/names/profileEvents';
import { CODE_MAPPING } from '@/base/constants/profiles';
import { convertArabicToEnglishNumbers } from '@/base/helpers/digits';
import { goBackOrHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import { matchIssueCodes } from '@/features/person/shared/matchIssueCodes';
import type { ApiError } from '@/server/network/send';
import { errorMessageToast, errorToast } from '@/server/network/toasts';

const {
  DIFFERENT_EMIRATE_ID,
  MISSMATCH_FOUND_IN_DATE_OF_BIRTH,
  PATIENT_WITH_DIFFERENT_EMIRATES_ID,
  PATIENT_WITH_DIFFERENT_MOBILE_NUMBER,
} = CODE_MAPPING;

const told = ['FAMILY_MEMBER_ALREADY_LINKED', 'PATIENT_UNDER_REVIEW OR REJECTED'] as const;
const onSheets = [MISSMATCH_FOUND_IN_DATE_OF_BIRTH, PATIENT_WITH_DIFFERENT_EMIRATES_ID] as const;

/** Which reasons each request knows, the first one that is named counts. Any other is an error like all others. */
export const knownRefusals = {
  registration: [PATIENT_WITH_DIFFERENT_MOBILE_NUMBER, ...told, ...onSheets, DIFFERENT_EMIRATE_ID],
  edit: [DIFFERENT_EMIRATE_ID, PATIENT_WITH_DIFFERENT_MOBILE_NUMBER, ...onSheets],
  withoutSheets: [PATIENT_WITH_DIFFERENT_MOBILE_NUMBER, ...told],
} as const;

/** A refusal that the person is asked about. */
export interface Refusal {
  code: (typeof onSheets)[number] | typeof DIFFERENT_EMIRATE_ID;
  title: string;
  message: string;
  /** Of the account that has the document: its last digits, if the hospital names it. */
  existingMobileNo?: string;
}

/** With its dialling code or the zero of a number at home, which no document's number has; or with nothing beside it. */
const PHONE = /(?<![\d-])[+0]\d[\d -]{6,}\d|^\d[\d -]{7,}\d$/;

/** What the hospital says of somebody's other number may hold it, or only that there is one. */
export const phoneIn = (text = '') => PHONE.exec(convertArabicToEnglishNumbers(text))?.[0] ?? '';

/** Enough to know one's own number by, and no more. */
export const masked = (number = '') => number && `xx-xxx-${number.slice(-4)}`;

export const emiratesIDExistsInQMX = (title: string, message = '') => ({
  title,
  message,
  existingMobileNo: masked(phoneIn(message)),
});

interface Sent {
  body: Patient;
  /** For the screen that confirms another mobile number by a code. */
  codeStep: object;
}

/** Says why the hospital has refused a profile, or leads on. Gives the refusals that need an answer. */
export function answerRefusal(
  error: ApiError,
  known: (typeof knownRefusals)[keyof typeof knownRefusals],
  { body, codeStep }: Sent,
): Refusal | undefined {
  const { code, coding, title, message } = matchIssueCodes(error, known);
  switch (code) {
    case undefined:
      errorToast(error);
      // What the hospital won't change stays as it was, so the form goes.
      if (known === knownRefusals.edit && error.errorCode === 400) goBackOrHome();
      return undefined;
    case PATIENT_WITH_DIFFERENT_MOBILE_NUMBER:
      if (known !== knownRefusals.edit) void createEvent(GA_PROFILE.PATIENT_WITH_DIFFERENT_MOBILE_NUMBER);
      navigationRef.navigate('OTPContainer', { ...codeStep, serverResponse: coding, requestBody: body });
      return undefined;
    case 'FAMILY_MEMBER_ALREADY_LINKED':
    case 'PATIENT_UNDER_REVIEW OR REJECTED':
      errorMessageToast(coding?.display);
      return undefined;
    case PATIENT_WITH_DIFFERENT_EMIRATES_ID:
      return { code, ...emiratesIDExistsInQMX(title, coding?.display) };
    default:
      return { code, title, message };
  }
}
