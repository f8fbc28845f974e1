import type { Patient } from 'fhir/r4';
import { createEvent } from '@/base/analytics/events';
import { GA_PROFILE } from '@/base/analytics/names/profileEvents';
import { CODE_MAPPING } from '@/base/constants/profiles';
import { convertArabicToEnglishNumbers } from '@/base/helpers/digits';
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

const shownAsToast = ['FAMILY_MEMBER_ALREADY_LINKED', 'PATIENT_UNDER_REVIEW OR REJECTED'] as const;
const shownOnSheets = [MISSMATCH_FOUND_IN_DATE_OF_BIRTH, PATIENT_WITH_DIFFERENT_EMIRATES_ID] as const;

/**
 * The codes that are handled specially after each request. If an error has several of them, the first in the list
 * counts. All other errors are shown as usual.
 */
export const handledRefusals = {
  registration: [
    PATIENT_WITH_DIFFERENT_MOBILE_NUMBER,
    ...shownAsToast,
    ...shownOnSheets,
    DIFFERENT_EMIRATE_ID,
  ],
  edit: [DIFFERENT_EMIRATE_ID, PATIENT_WITH_DIFFERENT_MOBILE_NUMBER, ...shownOnSheets],
  withoutSheets: [PATIENT_WITH_DIFFERENT_MOBILE_NUMBER, ...shownAsToast],
} as const;

/** A refusal that needs an answer from the user. */
export interface Refusal {
  code: (typeof shownOnSheets)[number] | typeof DIFFERENT_EMIRATE_ID;
  title: string;
  message: string;
  /** The last digits of the number of the account that has this document, if the hospital names it. */
  existingMobileNo?: string;
}

/** A phone number begins with "+" or "0", which no document's number does, or is the whole text. */
const PHONE = /(?:^|[^\d-])([+0]\d[\d -]{6,}\d|^\d[\d -]{7,}\d$)/;

/** Finds the mobile number in the hospital's text, or returns "". */
export const findPhoneNumber = (text = '') => PHONE.exec(convertArabicToEnglishNumbers(text))?.[1] ?? '';

/** Hides a number except for its last digits, by which its owner recognises it. */
export const maskPhoneNumber = (number = '') => number && `xx-xxx-${number.slice(-4)}`;

/** A number of which the hospital itself only names the last digits. */
const MASKED_NUMBER = /xx-xxx-\d{4}/;

export const emiratesIDExistsInQMX = (title: string, message = '') => ({
  title,
  message,
  existingMobileNo: MASKED_NUMBER.exec(message)?.[0] ?? maskPhoneNumber(findPhoneNumber(message)),
});

interface RefusedRequest {
  body: Patient;
  /** The parameters for the screen that confirms another mobile number by a code. */
  codeStep: object;
}

/**
 * Shows why the hospital has refused a profile, or opens the next screen. Returns the refusal if the user has to answer
 * it.
 */
export function handleRefusal(
  error: ApiError,
  handledCodes: (typeof handledRefusals)[keyof typeof handledRefusals],
  { body, codeStep }: RefusedRequest,
): Refusal | undefined {
  const { code, coding, title, message } = matchIssueCodes(error, handledCodes);
  switch (code) {
    case undefined:
      errorToast(error);
      return undefined;
    case PATIENT_WITH_DIFFERENT_MOBILE_NUMBER:
      if (handledCodes !== handledRefusals.edit)
        void createEvent(GA_PROFILE.PATIENT_WITH_DIFFERENT_MOBILE_NUMBER);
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
