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
import { isEmiratesIdValid } from '@/features/person/data/identityNumbers';
import { hasOnlyPassport, getRecordedEmiratesId } from '@/features/person/shared/getRecordedEmiratesId';
import { isSaudiMarket } from '@/base/store/market';
import { familyMemberById } from '@/base/store/patient';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import {
  addInsuranceForEmiratesId,
  addNewInsurance,
  type Coverage,
  type InsuranceProvider,
} from '@/features/payment/data/insurance';
import type { ApiError } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import type { AddedAt } from '../params';

/** What an insurance is found by. */
export type Way = 'emiratesId' | 'card';

interface Fields {
  provider?: InsuranceProvider;
  number: string;
  expiry?: Date;
  emiratesId: string;
  emiratesExpiry?: Date;
}
type Faults = Partial<Record<keyof Fields, TextKey>>;

const faultsOf: Record<Way, (fields: Fields) => Faults> = {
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

interface Wish {
  patientId: string;
  at: AddedAt;
  /** How reports of faults and refusals know the page, where that isn't as `at` says. */
  faultyAt?: AddedAt;
  /** What the service is to know about the visit that is being booked. */
  extension?: Coverage['extension'];
  onAdded: (card: Coverage) => void;
}

/** The form that adds an insurance: by its card, or in the Emirates by the person's ID. */
export function useInsuranceForm({ patientId, at, faultyAt = at, extension, onAdded }: Wish) {
  const hasChoice = !useSelector(isSaudiMarket);
  const patient = useSelector(familyMemberById(patientId));
  const [way, setWay] = useRestorableState<Way>(
    'way',
    hasChoice && !hasOnlyPassport(patient) ? 'emiratesId' : 'card',
  );
  const [first] = useState<Fields>(() => ({ number: '', ...getRecordedEmiratesId(patient) }));
  const [fields, setFields] = useRestorableState('insurance', first);
  const [isAgreed, setIsAgreed] = useRestorableState('consent', false);
  const [isAdded, setIsAdded] = useState(false);
  /** The ways that somebody has tried to go on with. */
  const [tried, setTried] = useState<readonly Way[]>([]);
  const faults = faultsOf[way](fields);

  const aboutPage = ({ screenName, pageType, type }: AddedAt) => ({
    screen_name: screenName,
    page_type: pageType,
    pellio_category: GA_TABBAR_EVENT.TELECONSULTATION_CATEGORY,
    type,
  });
  const option = way === 'card' ? GA_SCREEN_VIEW.INSURANCE : OCR_DOCUMENT_TYPE.EMIRATES_ID;

  function send() {
    const { provider, number, expiry, emiratesId, emiratesExpiry } = fields;
    if (way === 'emiratesId')
      return sendRequest(addInsuranceForEmiratesId, {
        params: { userId: patientId, emiratesId, expiryDate: dateFormatInParam(emiratesExpiry) },
        showLoader: true,
      });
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

  const adding = useMutation(async () => {
    setTried(before => [...before, way]);
    const wrong = isAgreed ? Object.values(faults).at(-1) : 'MyInsurance.ConcentError';
    if (wrong) {
      analyticsAddNewInsuramceError({
        ...aboutPage(faultyAt),
        error: getLocalizedText(wrong),
        err_type: GA_KEYCLOAK_LOGIN.VALIDATION,
        option: OCR_DOCUMENT_TYPE.EMIRATES_ID,
      });
      return isEmpty(faults) ? 'consent' : 'fields';
    }
    try {
      const card = await send();
      const { name: insurance_provider, network: insurance_network } = fields.provider ?? {};
      analyticsAddNewInsuramceSucess({ ...aboutPage(at), option, insurance_provider, insurance_network });
      setIsAdded(true);
      onAdded(card);
    } catch (caught) {
      const { errorMessage, errorCode } = caught as ApiError & { errorMessage?: string };
      analyticsAddNewInsuramceError({
        ...aboutPage({ ...faultyAt, type: at.type }),
        error: errorMessage ?? getLocalizedText('MyInsurance.errorInAddingInsurance'),
        err_type: errorType[errorCode] ?? errorType.default,
        option,
      });
      errorToast(caught, getLocalizedText('AddInsurance.submit'));
    }
    return undefined;
  });

  const isTried = tried.includes(way);
  return {
    hasChoice,
    way,
    setWay,
    fields,
    change: (changed: Partial<Fields>) => setFields(before => ({ ...before, ...changed })),
    errors: isTried ? faults : {},
    isAgreed,
    setIsAgreed,
    isConsentMissing: tried.length > 0 && !isAgreed,
    /** Says where something is missing. */
    submit: adding.mutate,
    isAdding: adding.isPending,
    /** Leaving loses what somebody has entered. While it is sent, the page may lead on by itself. */
    isUnfinished: (isAgreed || reuseUnchanged(first, fields) !== first) && !isAdded && !adding.isPending,
  };
}

export type InsuranceFormState = ReturnType<typeof useInsuranceForm>;
