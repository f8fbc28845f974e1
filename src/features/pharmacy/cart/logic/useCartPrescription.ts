import { useState } from 'react';
import { useSelector } from 'react-redux';
import { createQueue } from '@/base/helpers/queue';
import { signedInAccount } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { store } from '@/base/store/store';
import type { PickedFile } from '@/components/picking/files';
import { sendOneByOne } from '@/features/documents/shared/sendOneByOne';
import { useResumableUpload } from '@/features/documents/shared/useResumableUpload';
import { useUpload } from '@/features/documents/shared/useUpload';
import { randomUUID } from '@/platform/crypto';
import { sendRequest } from '@/server/network/sendRequest';
import { forgetPrescription, attachPrescription, lastKnownCart } from '../../data/cart';
import { cartInfoSelector, type PageSkus } from '../../data/localCart';
import { uploadRXAeDeleteDocument } from '../../data/prescriptionUpload';
import { prescribedPacks } from '../../logic/prescribedPacks';
import { sendPage } from '../../prescriptions/logic/sendPage';
import { cartView } from '../../shared/cartView';

/** An uploaded page of the prescription. */
export interface PrescriptionPage {
  fileId: string;
  uri: string;
  name?: string;
  /** "pdf", "doc", "docx"; anything else is a picture. */
  kind?: string;
}

/**
 * Uploads one page after the other, even if the user has left the cart and returned: the first answer has the
 * prescription's id.
 */
const runInUploadQueue = createQueue();

const getCartState = (state: RootState) => state.epharmacyReducer.cartReducer;

/** Changes the stored pages. Without pages there is no prescription. */
function changePages(
  update: (pages: readonly PrescriptionPage[]) => readonly PrescriptionPage[],
  { skus, erxId }: { skus?: PageSkus; erxId?: string } = {},
) {
  const { rxUri, rxSkus, pomErxId } = getCartState(store.getState());
  const pages = update(rxUri as PrescriptionPage[]);
  if (pages.length) attachPrescription({ pages, skus: { ...rxSkus, ...skus }, erxId: erxId ?? pomErxId });
  else forgetPrescription();
}

/** Marks the existing pages as valid for these products too, since one prescription often names several products. */
export function addToPrescriptionPages(skus: readonly string[]) {
  const pageSkus = Object.entries(getCartState(store.getState()).rxSkus);
  changePages(pages => pages, {
    skus: Object.fromEntries(pageSkus.map(([fileId, others]) => [fileId, [...others, ...skus]])),
  });
}

/** The products for which new pages are uploaded: those without a prescription, or all if each has one. */
function skusForNewPages(state: RootState) {
  const cart = lastKnownCart(state);
  const lacking = cart ? cartView(cart, prescribedPacks(state)).unprescribed : [];
  return (lacking.length ? lacking : cartInfoSelector(state)).map(({ sku }) => sku);
}

/** The pages of the prescription for the cart, and functions to add and remove pages. */
export function useCartPrescription() {
  const { rxUri, pomErxId } = useSelector(getCartState);
  const { userId } = useSelector(signedInAccount);
  /** The pharmacy identifies a guest by an id of their own. */
  const [guestId] = useState(() => randomUUID());

  async function sendOne(file: PickedFile, skus: readonly string[]) {
    const cartState = getCartState(store.getState());
    const { page, erxId } = await sendPage(file, {
      type: 'Prescription',
      uploadedBy: userId || guestId,
      erxId: cartState.pomErxId,
      storedIds: (cartState.rxUri as PrescriptionPage[]).map(({ fileId }) => fileId),
    });
    const { id: fileId, url: uri, name, kind } = page;
    changePages(pages => [...pages, { fileId, uri, name, kind }], { skus: { [fileId]: skus }, erxId });
    return page;
  }
  const { upload, remove, isBusy } = useUpload({
    send(files, onLost) {
      // Products that are added during the upload may be on another prescription.
      const skus = skusForNewPages(store.getState());
      return sendOneByOne(files, file => runInUploadQueue(() => sendOne(file, skus)), onLost);
    },
    remove: documentId => sendRequest(uploadRXAeDeleteDocument, { params: { erxId: pomErxId!, documentId } }),
  });
  const add = useResumableUpload(upload);
  return {
    pages: rxUri as PrescriptionPage[],
    isBusy,
    add,
    remove: (fileId: string): void =>
      void remove(fileId).then(
        isGone => isGone && changePages(pages => pages.filter(other => other.fileId !== fileId)),
      ),
  };
}
export type Prescription = ReturnType<typeof useCartPrescription>;
