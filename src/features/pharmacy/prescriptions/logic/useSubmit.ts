import { StackActions, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { RX_PAGE } from '@/base/analytics/names/pharmacyNames';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { navigationRef } from '@/base/navigation/ref';
import { getLocalizedText } from '@/base/texts/text';
import { completeProfile } from '@/features/person/shared/completeProfile';
import { readCoverage } from '@/features/payment/shared/readCoverage';
import { addressLine, areaAndCity } from '@/features/places/shared/addressText';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import type { Delivery } from '@/features/places/shared/useDeliveryAddress';
import { isTransientError, type ApiError } from '@/server/network/send';
import { errorMessageToast, errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { nameOf } from '@/server/session/profileEntry';
import {
  getUploadedRxDetails,
  uploadRX,
  uploadRXAllDocuments,
  uploadRXV1,
} from '../../data/prescriptionUpload';
import { resolveDeliveryAddress } from '../../logic/resolveDeliveryAddress';
import { changeDraft, draftOf, dropDraft, type RxKind, type SentRx } from './draft';
import { checkProfileIsComplete } from './checkProfileIsComplete';
import { waitForSignIn } from './prescriptionJourney';
import { reportSent } from './reportSent';
import {
  uploadAllDocumentsParams,
  uploadSupportTicketHomecareParams,
  uploadSupportTicketParams,
  type RxOrder,
} from './tickets';
import type { usePatient } from './usePatient';
import type { usePayment } from './usePayment';

const outlineOf = ({ patient, isInsured, card, address }: RxOrder): SentRx => ({
  patientId: patient.id,
  shown: {
    patientName: nameOf(patient),
    paymentType: isInsured ? 'Insurance' : 'Self Pay',
    insurer: isInsured && card ? readCoverage(card).name : undefined,
    address: addressLine(address),
  },
});

/** Nobody may be able to say whether the request has arrived, so whoever sends it again is warned first. */
async function sendWarned<Answer>(kind: RxKind, order: RxOrder, request: () => Promise<Answer>) {
  const { mayHaveArrived, sent } = draftOf(kind);
  changeDraft(kind, () => ({ mayHaveArrived: true, sent: outlineOf(order) }));
  try {
    return await request();
  } catch (error) {
    if (!isTransientError(error as ApiError)) changeDraft(kind, () => ({ mayHaveArrived, sent }));
    throw error;
  }
}

interface Arrived {
  orderId?: string;
  /** What the service has of an earlier try, if that is something else. */
  sent?: SentRx;
}

/** What has come of the try before, if its answer was lost. The pharmacy takes each prescription once. */
async function arrivedBefore(erxId: string, order: RxOrder): Promise<Arrived | undefined> {
  const { mayHaveArrived, sent = outlineOf(order) } = draftOf('pharmacy');
  if (!mayHaveArrived) return undefined;
  const isChanged = JSON.stringify(sent) !== JSON.stringify(outlineOf(order));
  const known = await sendRequest(getUploadedRxDetails, { params: { erxId } }).catch((error: ApiError) => {
    // As long as nobody answers, nothing else is sent: afterwards nobody could say which of them has arrived.
    if (isChanged && isTransientError(error)) throw error;
  });
  return known?.state === 'SUBMITTED'
    ? { orderId: known.orderId, sent: isChanged ? sent : undefined }
    : undefined;
}

const send: Record<RxKind, (order: RxOrder) => Promise<Arrived>> = {
  async pharmacy(order) {
    const { erxId } = draftOf('pharmacy');
    if (!erxId) throw { data: { message: getLocalizedText('uploadRX.documentUploadFailed') } };
    const arrived = await arrivedBefore(erxId, order);
    if (arrived) return arrived;
    try {
      const params = { erxID: erxId, body: uploadSupportTicketParams(order) };
      const { orderId } = await sendWarned('pharmacy', order, () => sendRequest(uploadRXV1, { params }));
      return { orderId };
    } catch (error) {
      // The order may have arrived though its answer was lost, and a second one would be refused.
      const known = await sendRequest(getUploadedRxDetails, { params: { erxId } }).catch(() => undefined);
      if (known?.state !== 'SUBMITTED') throw error;
      return { orderId: known.orderId };
    }
  },
  async homecare(order) {
    const draft = draftOf('homecare');
    if (draft.pages.length)
      await sendRequest(uploadRXAllDocuments, { params: uploadAllDocumentsParams(draft, 'homecare', order) });
    const params = uploadSupportTicketHomecareParams(order, draft, 'homecare');
    await sendWarned('homecare', order, () => sendRequest(uploadRX, { params }));
    return {};
  },
};

interface Given extends ReturnType<typeof usePatient> {
  userId: string;
  delivery: Delivery;
  payment: ReturnType<typeof usePayment>;
  referrerPage?: string;
}

/** Sends a prescription on its way, once everything is there that it needs. */
export function useSubmit(
  kind: RxKind,
  { patient, isGuest, userId, delivery, payment, referrerPage }: Given,
) {
  const { dispatch, isFocused, navigate } = useNavigation();
  const isFromUploadHomecare = kind === 'homecare';
  const [isChecked, setIsChecked] = useState(false);
  const nameInFamily = useFamilyMemberName();
  // Addresses that couldn't be read aren't missing.
  const lacksAddress = delivery.isKnown && (!delivery.address || delivery.isOutside);

  async function sendOff(order: RxOrder) {
    const draft = draftOf(kind);
    let arrived: Arrived;
    try {
      arrived = await send[kind](order);
    } catch (error) {
      return errorToast(error, getLocalizedText('uploadRX.order'));
    }
    const { orderId, sent } = arrived;
    const { shown } = sent ?? outlineOf(order);
    reportSent(kind, {
      isInsured: shown.paymentType === 'Insurance',
      place: areaAndCity(order.address),
      erxId: draft.erxId,
      count: draft.pages.length,
      referrerPage,
    });
    dropDraft(kind);
    if (!isFocused()) return successToast(getLocalizedText('uploadRX.sent'));
    // Closes the pages of the order, which is done.
    dispatch(StackActions.popToTop());
    const patientName = nameInFamily({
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

  const settling = useMutation(
    () => (isFromUploadHomecare ? delivery.makeSure() : resolveDeliveryAddress(delivery)),
    'covering',
  );
  const submitting = useMutation(async (): Promise<'address' | 'payer' | undefined> => {
    if (isGuest) {
      waitForSignIn(isFromUploadHomecare);
      return void navigate('LoginSSO', { referrerPage: RX_PAGE.screen_name });
    }
    if (!checkProfileIsComplete({ resource: patient }))
      return void completeProfile({
        userId: patient?.id,
        isFromHomecare: isFromUploadHomecare,
        referrer_page: 'prescription erx',
      });
    setIsChecked(true);
    if (!payment.payer) return lacksAddress ? 'address' : 'payer';
    let address: SavedAddress | undefined;
    try {
      address = await settling.mutate();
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
    // Care at home needs to know the insurance card, the pharmacy only that there is one.
    if (isInsured && isFromUploadHomecare && !payment.read.data && payment.read.isLoading)
      return void errorMessageToast(getLocalizedText('uploadRX.cardsLoading'));
    await sendOff({ patient, userId, address, isInsured, card: isInsured ? payment.card : undefined });
  });
  return {
    /** Returns what is missing, to lead there. */
    submit: submitting.mutate,
    isPending: submitting.isPending,
    /** What is missing, marked after somebody has tried to send the order. */
    missing: { address: isChecked && lacksAddress, payer: isChecked && !payment.payer },
  };
}
