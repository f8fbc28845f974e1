import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { RX_PAGE } from '@/base/analytics/names/pharmacyNames';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { navigationRef } from '@/base/navigation/ref';
import { getLocalizedText } from '@/base/texts/text';
import { readCoverage } from '@/features/payment/shared/readCoverage';
import { completeProfile } from '@/features/person/shared/completeProfile';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { addressLine, areaAndCity } from '@/features/places/shared/addressText';
import type { DeliveryAddressState } from '@/features/places/shared/useDeliveryAddress';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { errorMessageToast, errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { nameOf } from '@/server/session/profileEntry';
import {
  getUploadedRxDetails,
  uploadRX,
  uploadRXAllDocuments,
  uploadRXV1,
} from '../../data/prescriptionUpload';
import { resolveDeliveryAddress } from '../../logic/resolveDeliveryAddress';
import { checkProfileIsComplete } from './checkProfileIsComplete';
import { changeDraft, getDraft, clearDraft, type RxKind, type SentRx } from './draft';
import { continueAfterSignIn } from './prescriptionJourney';
import { reportSentPrescription } from './reportSentPrescription';
import {
  uploadAllDocumentsParams,
  uploadSupportTicketHomecareParams,
  uploadSupportTicketParams,
  type RxOrder,
} from './tickets';
import type { usePatient } from './usePatient';
import type { usePayment } from './usePayment';

const summarize = ({ patient, isInsured, card, address }: RxOrder): SentRx => ({
  patientId: patient.id,
  shown: {
    patientName: nameOf(patient),
    paymentType: isInsured ? 'Insurance' : 'Self Pay',
    insurer: isInsured && card ? readCoverage(card).name : undefined,
    address: addressLine(address),
  },
});

/**
 * Sends a request and remembers in the draft that it may have arrived. If its response is lost, the user is warned
 * before the next attempt.
 */
async function sendAndRemember<Answer>(kind: RxKind, order: RxOrder, request: () => Promise<Answer>) {
  const { mayHaveArrived, sent } = getDraft(kind);
  changeDraft(kind, () => ({ mayHaveArrived: true, sent: summarize(order) }));
  try {
    return await request();
  } catch (error) {
    if (!isTransientError(error as ApiError)) changeDraft(kind, () => ({ mayHaveArrived, sent }));
    throw error;
  }
}

interface SubmitResult {
  orderId?: string;
  /** The details of an earlier attempt, if it has arrived and differs from this one. */
  sent?: SentRx;
}

/**
 * Returns the order of the previous attempt, if only its response was lost. The pharmacy accepts each prescription
 * once.
 */
async function findEarlierOrder(erxId: string, order: RxOrder): Promise<SubmitResult | undefined> {
  const { mayHaveArrived, sent = summarize(order) } = getDraft('pharmacy');
  if (!mayHaveArrived) return undefined;
  const isChanged = JSON.stringify(sent) !== JSON.stringify(summarize(order));
  const details = await sendRequest(getUploadedRxDetails, { params: { erxId } }).catch((error: ApiError) => {
    // Don't send anything while the service is unreachable: afterwards it would be unclear which of the two has
    // arrived.
    if (isChanged && isTransientError(error)) throw error;
  });
  return details?.orderId ? { orderId: details.orderId, sent: isChanged ? sent : undefined } : undefined;
}

const sendOrder: Record<RxKind, (order: RxOrder) => Promise<SubmitResult>> = {
  async pharmacy(order) {
    const { erxId } = getDraft('pharmacy');
    if (!erxId) throw { data: { message: getLocalizedText('uploadRX.documentUploadFailed') } };
    const earlierOrder = await findEarlierOrder(erxId, order);
    if (earlierOrder) return earlierOrder;
    try {
      const params = { erxID: erxId, body: uploadSupportTicketParams(order) };
      const { orderId } = await sendAndRemember('pharmacy', order, () => sendRequest(uploadRXV1, { params }));
      return { orderId };
    } catch (error) {
      // The order may have arrived although its response was lost. The pharmacy would refuse a second one.
      const details = await sendRequest(getUploadedRxDetails, { params: { erxId } }).catch(() => undefined);
      if (!details?.orderId) throw error;
      return { orderId: details.orderId };
    }
  },
  async homecare(order) {
    const draft = getDraft('homecare');
    if (draft.pages.length)
      await sendRequest(uploadRXAllDocuments, { params: uploadAllDocumentsParams(draft, 'homecare', order) });
    const params = uploadSupportTicketHomecareParams(order, draft, 'homecare');
    await sendAndRemember('homecare', order, () => sendRequest(uploadRX, { params }));
    return {};
  },
};

interface Options extends ReturnType<typeof usePatient> {
  userId: string;
  delivery: DeliveryAddressState;
  payment: ReturnType<typeof usePayment>;
  referrerPage?: string;
}

/** Sends a prescription, unless a required field is missing. */
export function useSubmit(
  kind: RxKind,
  { patient, isGuest, userId, delivery, payment, referrerPage }: Options,
) {
  const { dispatch, isFocused, navigate } = useNavigation();
  const isFromUploadHomecare = kind === 'homecare';
  const [isSubmitted, setIsSubmitted] = useState(false);
  const getFamilyMemberName = useFamilyMemberName();
  // If the addresses couldn't be read, the address doesn't count as missing.
  const isAddressMissing = delivery.isLoaded && (!delivery.address || delivery.isOutside);

  async function submitOrder(order: RxOrder) {
    const draft = getDraft(kind);
    let result: SubmitResult;
    try {
      result = await sendOrder[kind](order);
    } catch (error) {
      return errorToast(error, getLocalizedText('uploadRX.order'));
    }
    const { orderId, sent } = result;
    const { shown } = sent ?? summarize(order);
    reportSentPrescription(kind, {
      isInsured: shown.paymentType === 'Insurance',
      areaAndCity: areaAndCity(order.address),
      erxId: draft.erxId,
      count: draft.pages.length,
      referrerPage,
    });
    clearDraft(kind);
    if (!isFocused()) return successToast(getLocalizedText('uploadRX.sent'));
    // Closes the pages of the order, which is complete.
    dispatch(StackActions.popToTop());
    const patientName = getFamilyMemberName({
      id: sent ? sent.patientId : order.patient.id,
      name: shown.patientName,
    });
    navigationRef.navigate('RxSuccessful', {
      isFromUploadHomecare,
      ...shown,
      patientName,
      orderId,
      isOfFirstTry: !!sent,
    });
  }

  const resolvingAddress = useMutation(
    () => (isFromUploadHomecare ? delivery.ensureAddress() : resolveDeliveryAddress(delivery)),
    'covering',
  );
  const submitting = useMutation(async (): Promise<'address' | 'payer' | undefined> => {
    if (isGuest) {
      continueAfterSignIn(isFromUploadHomecare);
      return void navigate('LoginSSO', { referrerPage: RX_PAGE.screen_name });
    }
    if (!checkProfileIsComplete({ resource: patient }))
      return void completeProfile({
        userId: patient?.id,
        isFromHomecare: isFromUploadHomecare,
        referrer_page: 'prescription erx',
      });
    setIsSubmitted(true);
    if (!payment.payer) return isAddressMissing ? 'address' : 'payer';
    let address: SavedAddress | undefined;
    try {
      address = await resolvingAddress.mutateAsync();
    } catch (error) {
      return void errorToast(error);
    }
    if (!address) {
      if (!isFocused())
        errorMessageToast(getLocalizedText('EpharmacyAddress.deliveryNotAvailableAtTheMoment'));
      return 'address';
    }
    if (!patient) return;
    const isInsured = payment.payer === 'insurance';
    // Care at home needs the insurance card. The pharmacy only needs to know that there is an insurance.
    if (isInsured && isFromUploadHomecare && !payment.cardsQuery.data && payment.cardsQuery.isFetching)
      return void errorMessageToast(getLocalizedText('uploadRX.cardsLoading'));
    await submitOrder({ patient, userId, address, isInsured, card: isInsured ? payment.card : undefined });
  });
  return {
    /** Returns the first missing field, so that the page can scroll to it. */
    submit: submitting.mutateAsync,
    isPending: submitting.isPending,
    /** The missing fields, which are marked after the user has tried to send the order. */
    missing: { address: isSubmitted && isAddressMissing, payer: isSubmitted && !payment.payer },
  };
}
