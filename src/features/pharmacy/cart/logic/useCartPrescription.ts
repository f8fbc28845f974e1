import { randomUUID } from '@/platform/crypto';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { store } from '@/base/store/handle';
import { createQueue } from '@/base/helpers/queue';
import { signedInAccount } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import type { PickedFile } from '@/components/picking/files';
import { oneByOne } from '@/features/documents/shared/oneByOne';
import { useAdding } from '@/features/documents/shared/useAdding';
import { useUpload } from '@/features/documents/shared/useUpload';
import { sendRequest } from '@/server/network/wrapper';
import { forgetPrescription, keepPrescription, lastKnownCart } from '../../data/cart';
import { cartInfoSelector, type PageSkus } from '../../data/localCart';
import { uploadRXAeDeleteDocument } from '../../data/prescriptionUpload';
import { prescribedPacks } from '../../logic/prescribedPacks';
import { sendPage } from '../../prescriptions/logic/sendPage';
import { cartView } from '../../shared/cartView';

/** An uploaded page of the prescription. */
export interface Page {
  fileId: string;
  uri: string;
  name?: string;
  /** "pdf", "doc", "docx"; anything else is a picture. */
  kind?: string;
}

/** One after the other, also when somebody has come back to the cart: the first answer has the prescription's id. */
const inTurn = createQueue();

const partOf = (state: RootState) => state.epharmacyReducer.cartReducer;

/** Changes the stored pages. Without pages there is no prescription. */
function change(
  next: (pages: readonly Page[]) => readonly Page[],
  { skus, erxId }: { skus?: PageSkus; erxId?: string } = {},
) {
  const { rxUri, rxSkus, pomErxId } = partOf(store.getState());
  const pages = next(rxUri as Page[]);
  if (pages.length) keepPrescription({ pages, skus: { ...rxSkus, ...skus }, erxId: erxId ?? pomErxId });
  else forgetPrescription();
}

/** One paper often names several products: the pages that are there are for these, too. */
export function putOnSamePages(skus: readonly string[]) {
  const known = Object.entries(partOf(store.getState()).rxSkus);
  change(pages => pages, {
    skus: Object.fromEntries(known.map(([fileId, others]) => [fileId, [...others, ...skus]])),
  });
}

/** What a new page is for: the products that lack a prescription, or all if none does. */
function wantingPages(state: RootState) {
  const cart = lastKnownCart(state);
  const lacking = cart ? cartView(cart, prescribedPacks(state)).unprescribed : [];
  return (lacking.length ? lacking : cartInfoSelector(state)).map(({ sku }) => sku);
}

/** The pages of the prescription that goes with the cart. */
export function useCartPrescription() {
  const { rxUri, pomErxId } = useSelector(partOf);
  const { userId } = useSelector(signedInAccount);
  /** The pharmacy knows a guest by a number of their own. */
  const [guestId] = useState(() => randomUUID());

  async function sendOne(file: PickedFile, skus: readonly string[]) {
    const kept = partOf(store.getState());
    const { page, erxId } = await sendPage(file, {
      type: 'Prescription',
      uploadedBy: userId || guestId,
      erxId: kept.pomErxId,
      known: (kept.rxUri as Page[]).map(({ fileId }) => fileId),
    });
    const { id: fileId, url: uri, name, kind } = page;
    change(pages => [...pages, { fileId, uri, name, kind }], { skus: { [fileId]: skus }, erxId });
    return page;
  }
  const { upload, remove, isBusy } = useUpload({
    send(files, onLost) {
      // What is added while they are sent may be on another prescription.
      const skus = wantingPages(store.getState());
      return oneByOne(files, file => inTurn(() => sendOne(file, skus)), onLost);
    },
    remove: documentId => sendRequest(uploadRXAeDeleteDocument, { params: { erxId: pomErxId!, documentId } }),
  });
  const add = useAdding(upload);
  return {
    pages: rxUri as Page[],
    isBusy,
    add,
    remove: (fileId: string): void =>
      void remove(fileId).then(
        isGone => isGone && change(pages => pages.filter(other => other.fileId !== fileId)),
      ),
  };
}
export type Prescription = ReturnType<typeof useCartPrescription>;
