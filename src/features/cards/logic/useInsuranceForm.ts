/*
 * Holds the state of the insurance form, checks it, sends it and reports the outcome to analytics.
 * The screen passes in the patient and an onAdded callback, and the returned object drives the
 * form. Validation runs on each render for the selected method, but its errors stay hidden until
 * the user has tried to submit with that method. A submit first checks consent and fields, then
 * sends the request, and calls onAdded only with an answer from the service.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import {
  analyticsAddNewInsuramceError,
  analyticsAddNewInsuramceSucess,
} from '@/base/analytics/events/insurance';
import { GA_TABBAR_EVENT } from '@/base/analytics/names/businessLines';
import { GA_KEYCLOAK_LOGIN } from '@/base/analytics/names/loginEvents';
import { GA_SCREEN_VIEW } from '@/base/analytics/names/screenViews';
import { errorType } from '@/base/constants/errors';
import { OCR_DOCUMENT_TYPE } from '@/base/constants/profiles';
import { dateFormatInParam } from '@/base/helpers/dates';
import { reuseUnchanged, isEmpty } from '@/base/helpers/json';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { isSaudiMarket } from '@/base/store/market';
import { familyMemberById } from '@/base/store/patient';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import {
  addInsuranceForEmiratesId,
  addNewInsurance,
  type Coverage,
  type InsuranceProvider,
} from '@/features/payment/data/insurance';
import { isEmiratesIdValid } from '@/features/person/data/identityNumbers';
import { hasOnlyPassport, getRecordedEmiratesId } from '@/features/person/shared/getRecordedEmiratesId';
import type { ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { ReportedPage } from '../params';

/** How the user adds an insurance: with the Emirates ID, or with the insurance card. */
export type InsuranceMethod = 'emiratesId' | 'card';

/**
 * Both methods share this object, so switching the method keeps what was typed for the other one.
 */
interface Fields {
  provider?: InsuranceProvider;
  number: string;
  expiry?: Date;
  emiratesId: string;
  emiratesExpiry?: Date;
}
/**
 * A field without an entry here is valid. The values are text keys and are translated only when
 * used.
 */
type FieldErrors = Partial<Record<keyof Fields, TextKey>>;

/**
 * The order of the entries matters: submit reports the last error to analytics. If number and
 * provider are both missing, the provider error is the one reported.
 */
const validators: Record<InsuranceMethod, (fields: Fields) => FieldErrors> = {
  card: ({ expiry, number, provider }) => ({
    ...(!expiry && { expiry: 'MyInsurance.errorInsuranceExpiryDate' }),
    ...(!number.trim() && { number: 'MyInsurance.errorInsuranceID' }),
    ...(!provider && { provider: 'MyInsurance.errorInsuranceProvider' }),
  }),
  emiratesId: ({ emiratesId, emiratesExpiry }) => ({
    ...(!isEmiratesIdValid(emiratesId) && { emiratesId: 'AddInsurance.invalidEmiratesId' }),
    ...(!emiratesExpiry && { emiratesExpiry: 'MyInsurance.errorEmiratesExpiryDate' }),
  }),
};

interface InsuranceFormOptions {
  patientId: string;
  reportedPage: ReportedPage;
  /** Analytics knows this page by another name if there are errors. */
  reportedErrorPage?: ReportedPage;
  /** Details of the visit that is being booked, for the service. */
  extension?: Coverage['extension'];
  onAdded: (card: Coverage) => void;
}

/** The state of the form that adds an insurance: with the insurance card, or in the Emirates with the patient's ID. */
export function useInsuranceForm({
  patientId,
  reportedPage,
  reportedErrorPage = reportedPage,
  extension,
  onAdded,
}: InsuranceFormOptions) {
  // The Saudi market has no choice, so the method starts as "card" there.
  const hasChoice = !useSelector(isSaudiMarket);
  const patient = useSelector(familyMemberById(patientId));
  // A patient who has only a passport also starts with the card, but can still switch where there
  // is a choice.
  const [method, setMethod] = useRestorableState<InsuranceMethod>(
    'way',
    hasChoice && !hasOnlyPassport(patient) ? 'emiratesId' : 'card',
  );
  // This state has no setter, so the first values stay the baseline for hasUnsavedChanges, even if
  // the patient in the store changes later.
  const [initialFields] = useState<Fields>(() => ({ number: '', ...getRecordedEmiratesId(patient) }));
  const [fields, setFields] = useRestorableState('insurance', initialFields);
  const [isAgreed, setIsAgreed] = useRestorableState('consent', false);
  const [isAdded, setIsAdded] = useState(false);
  /** The methods with which the user has already tried to submit the form. */
  const [triedMethods, setTriedMethods] = useState<readonly InsuranceMethod[]>([]);
  const fieldErrors = validators[method](fields);

  const getPageParams = ({ screenName, pageType, type }: ReportedPage) => ({
    screen_name: screenName,
    page_type: pageType,
    pellio_category: GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY,
    type,
  });
  // Analytics name of the selected method, used for the outcome of a sent request.
  const option = method === 'card' ? GA_SCREEN_VIEW.INSURANCE : OCR_DOCUMENT_TYPE.EMIRATES_ID;

  // Call this only after validation has passed for the current method. The visit details in
  // "extension" go along only with the card request.
  function send() {
    const { provider, number, expiry, emiratesId, emiratesExpiry } = fields;
    if (method === 'emiratesId')
      return sendRequest(addInsuranceForEmiratesId, {
        params: { userId: patientId, emiratesId, expiryDate: dateFormatInParam(emiratesExpiry) },
        showLoader: true,
      });
    // The card validator has already required a provider. A provider without an insuranceId is
    // referenced by its name.
    const { name, insuranceId } = provider!;
    return sendRequest(addNewInsurance, {
      params: {
        resourceType: 'Coverage',
        policyHolder: { reference: patientId },
        subscriberId: { value: number.trim() },
        payor: { reference: insuranceId ?? name, display: name },
        period: { end: dateFormatInParam(expiry) },
        ...(extension && { extension }),
      },
      showLoader: true,
    });
  }

  const addInsurance = useMutation(async () => {
    // Recorded before the checks, so that a failed attempt also makes the errors visible. Repeated
    // entries do no harm, since only the presence of a method and a length above zero matter.
    setTriedMethods(current => [...current, method]);
    // Missing consent takes precedence in the report. With consent and no field errors, at(-1)
    // gives undefined and the request goes ahead.
    const error = isAgreed ? Object.values(fieldErrors).at(-1) : 'MyInsurance.ConcentError';
    if (error) {
      analyticsAddNewInsuramceError({
        ...getPageParams(reportedErrorPage),
        error: getLocalizedText(error),
        err_type: GA_KEYCLOAK_LOGIN.VALIDATION,
        option: OCR_DOCUMENT_TYPE.EMIRATES_ID,
      });
      // Field errors take precedence here, unlike in the report: if consent and a field are both
      // missing, analytics gets the consent error but the caller gets "fields".
      return isEmpty(fieldErrors) ? 'consent' : 'fields';
    }
    try {
      const card = await send();
      const { name: insurance_provider, network: insurance_network } = fields.provider ?? {};
      analyticsAddNewInsuramceSucess({
        ...getPageParams(reportedPage),
        option,
        insurance_provider,
        insurance_network,
      });
      // Once the request has ended, isPending no longer suppresses hasUnsavedChanges, so this flag
      // has to do it from then on.
      setIsAdded(true);
      onAdded(card);
    } catch (reason) {
      // The failure may carry no message or an unlisted code, so both have a fallback in the
      // report.
      const { errorMessage, errorCode } = reason as ApiError & { errorMessage?: string };
      analyticsAddNewInsuramceError({
        ...getPageParams({ ...reportedErrorPage, type: reportedPage.type }),
        error: errorMessage ?? getLocalizedText('MyInsurance.errorInAddingInsurance'),
        err_type: errorType[errorCode] ?? errorType.default,
        option,
      });
      errorToast(reason, getLocalizedText('AddInsurance.submit'));
    }
    // A failed request ends here too, so undefined doesn't mean success. Only onAdded tells that
    // the insurance was added.
    return undefined;
  });

  // Field errors depend on attempts with the current method, while the consent warning appears
  // after an attempt with either one.
  const isTried = triedMethods.includes(method);
  return {
    hasChoice,
    method,
    setMethod,
    fields,
    // Merges into the latest state rather than the rendered one, so that two changes in quick
    // succession don't overwrite each other.
    change: (changed: Partial<Fields>) => setFields(current => ({ ...current, ...changed })),
    errors: isTried ? fieldErrors : {},
    isAgreed,
    setIsAgreed,
    isConsentMissing: triedMethods.length > 0 && !isAgreed,
    /** Returns the part of the form that has an error. */
    submit: addInsurance.mutateAsync,
    isAdding: addInsurance.isPending,
    /** Leaving the screen would lose the user's input. While the form is being sent, the screen can close by itself. */
    hasUnsavedChanges:
      (isAgreed || reuseUnchanged(initialFields, fields) !== initialFields) &&
      !isAdded &&
      !addInsurance.isPending,
  };
}

export type InsuranceFormState = ReturnType<typeof useInsuranceForm>;
